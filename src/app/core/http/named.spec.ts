/*
 * Checks which entries of a list are kept, and that their numbers become text.
 */
import { named } from './named';

it('of a list, what has names can be shown, also if these are numbers', () => {
  const entries = [
    { code: 'B', name: 'Business', fee: 0 },
    { code: 7, name: 2027 },
    { code: 'N', name: null },
    { code: 'E', name: '' },
    { code: 'R', name: {} },
    { name: 'Without a code' },
    null,
  ] as { code: string; name: string }[];
  // `fee` is not among the fields asked for, so it stays a number and may be 0.
  expect(named(entries, 'code', 'name')).toEqual([
    { code: 'B', name: 'Business', fee: 0 },
    { code: '7', name: '2027' },
  ]);
  for (const odd of [undefined, null, {}, 'Business']) expect(named(odd as [], 'length')).toEqual([]);
});
