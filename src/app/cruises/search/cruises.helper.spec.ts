/*
 * Checks the helper without Angular's injector: engine rows become options, today gives the first
 * month to search, and form values become a query.
 */
import { CruiseSearchRow } from './cruise-search.model';
import { CruisesHelper } from './cruises.helper';

const helper = new CruisesHelper();

it('reads what the engine offers, and nothing where it offers no list', () => {
  // The second cell is a state: 1 disables, 2 selects. The first name is encoded twice and decoded
  // once, so `&amp;amp;` ends as `&amp;`; the null row is dropped.
  const rows = [
    [12, 0, 'Sun &amp; Sea &amp;amp; Snow'],
    ['3/1/2027', 1, 'March 2027'],
    ['4/1/2027', 2, 'April 2027'],
    null,
  ] as CruiseSearchRow[];
  expect(helper.formatSelectedData(rows)).toEqual([
    { name: 'Sun & Sea &amp; Snow', value: '12', disabled: false, selected: false },
    { name: 'March 2027', value: '3/1/2027', disabled: true, selected: false },
    { name: 'April 2027', value: '4/1/2027', disabled: false, selected: true },
  ]);
  expect(helper.formatSelectedData(undefined)).toEqual([]);
  expect(helper.formatSelectedData('none' as never)).toEqual([]);
});

// December 31 plus two months is clipped to the end of February, so it doesn't spill into March.
it.each([
  [new Date(2026, 11, 19), '2/1/2027'],
  [new Date(2026, 11, 31), '2/1/2027'],
  [new Date(2027, 0, 1, 0, 5), '3/1/2027'],
])('begins on %s with the month after the next', (today, month) => {
  vi.useFakeTimers({ now: today, toFake: ['Date'] });
  expect(helper.getDefautSailDate()).toBe(month);
});

// An empty pin is left out, but '-1' is a non-empty string and is sent.
it.each([
  ['', undefined, 'skin=636'],
  ['TA-1-2', { date: '3/1/2027' }, 'skin=636&mon=3%2F1%2F2027&pin=TA-1-2'],
  [
    'a b',
    { duration: '6-9', port: '4', cruiseLine: '3', date: '-1', region: '-1' },
    'skin=636&did=-1&mon=-1&vid=3&pid=4&len=6-9&pin=a+b',
  ],
])('asks with the pin "%s" and %o', (pin, values, query) => {
  expect(helper.generateTravTechParams('636', pin, values)).toBe(query);
});
