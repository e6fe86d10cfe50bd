/*
 * Breaks the browser's storage in two ways, at the getter and at `setItem`, and checks that a
 * refused text can still be read from memory, and that a later write gets through.
 */
import { readLocal, removeLocal, writeLocal } from './local-storage';

const refuse = () => {
  throw new DOMException('refused');
};

it.each([
  ['forbidden', () => vi.spyOn(window, 'localStorage', 'get').mockImplementation(refuse)],
  ['full', () => vi.spyOn(Storage.prototype, 'setItem').mockImplementation(refuse)],
])('keeps what it can until the window closes when the storage is %s', (_case, breakStorage) => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  writeLocal('code', 'old');
  const broken = breakStorage();
  expect(writeLocal('code', 'new')).toBe(false);
  expect(warn).toHaveBeenCalledWith('Unable to save state to localStorage:', expect.any(DOMException));
  expect(readLocal('code')).toBe('new');
  // Forbidden, the getter throws and null comes from the catch; full, the look succeeds and finds
  // nothing.
  expect(readLocal('other')).toBeNull();

  // The refused write changed only memory, so the storage still holds the older text.
  broken.mockRestore();
  expect(localStorage.getItem('code')).toBe('old');
  expect(writeLocal('code', 'newer')).toBe(true);
  expect(localStorage.getItem('code')).toBe('newer');
  removeLocal('code');
  expect(readLocal('code')).toBeNull();
  warn.mockRestore();
});
