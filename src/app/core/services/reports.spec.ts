/*
 * Checks that an operation wrapped by reports gives its caller nothing back and ends in a console
 * warning, whether it throws at once or rejects later.
 */
import { reports } from './reports';

it.each([
  ['throws', (value?: number) => value!.toFixed()],
  ['fails later', async (value?: number) => value!.toFixed()],
])('a report that %s stops nobody', async (_case, operation) => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const report = reports(operation);
  expect(report(1)).toBeUndefined();
  expect(report(undefined)).toBeUndefined();
  await vi.waitFor(() =>
    expect(warn).toHaveBeenCalledExactlyOnceWith('Not reported:', expect.any(TypeError)),
  );
});
