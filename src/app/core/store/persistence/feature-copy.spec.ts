/*
 * Checks how the state of a feature is written as text, read back and laid over the initial state.
 * Reading must turn only whole date-times into dates and survive damaged text. Writing must equal
 * plain JSON, except that letters beyond Latin-1 are escaped.
 */
import { parseCopy, restore, toText } from './feature-copy';

describe('a stored copy', () => {
  // A text without a zone is local time, on both sides. Month 13 fits the pattern but gives no
  // valid date, so it stays a text, as do a bare date and a date-time inside a longer text.
  it.each([
    ['2024-05-01T10:00:00Z', new Date('2024-05-01T10:00:00Z')],
    ['2024-05-01T10:00:00.123+02:00', new Date('2024-05-01T08:00:00.123Z')],
    ['2024-05-01T10:00:00', new Date('2024-05-01T10:00:00')],
    ['2024-05-01', '2024-05-01'],
    ['2024-13-01T10:00:00Z', '2024-13-01T10:00:00Z'],
    ['Late since 2024-05-01T10:00:00Z', 'Late since 2024-05-01T10:00:00Z'],
    ['/search;checkin=2024-05-01T10:00:00', '/search;checkin=2024-05-01T10:00:00'],
  ])('reads the text %s', (text, expected) => {
    expect(parseCopy(JSON.stringify({ list: [{ text }] }))).toEqual({ list: [{ text: expected }] });
  });

  // Some of these don't parse; `null` and `[1]` do, but are no records.
  it.each([null, '', '{"auth":', 'null', 'text', '[1]'])('counts %j as none', (text) => {
    expect(parseCopy(text)).toBeUndefined();
  });

  it('is laid over the initial state', () => {
    const initial = {
      beacon: { beaconStarted: false },
      search: { pending: false, loaded: false, filters: { stars: 0, pool: false }, hotels: ['initial'] },
      rooms: { roomsPending: false, loadingFeature: false, rooms: {} as object, list: [] as string[] },
    };
    // Flags of work under way become false, while `loaded` stays. `filters` is merged by key and
    // keeps `pool`, `hotels` is replaced whole, and `null` and `damaged` give way to the initial
    // values. `added` has no initial value, so it is taken as it is, even its `pending`.
    const stored = {
      beacon: { beaconStarted: true },
      search: { pending: true, loaded: true, filters: { stars: 5 }, hotels: ['a', 'b'] },
      rooms: {
        roomsPending: true,
        loadingFeature: true,
        rooms: null,
        list: 'damaged',
        added: { pending: true },
      },
    };
    expect(restore(initial, stored)).toEqual({
      beacon: { beaconStarted: false },
      search: { pending: false, loaded: true, filters: { stars: 5, pool: false }, hotels: ['a', 'b'] },
      rooms: { roomsPending: false, loadingFeature: false, rooms: {}, list: [], added: { pending: true } },
    });
  });
});

it('writes the same text as JSON.stringify, also from parts that it knows', () => {
  const airports = { JFK: { 'na"me': 'New York', at: new Date(0), none: undefined } };
  const state = (pending: boolean) => ({
    airports: { airports, pending, error: null, gone: undefined },
    list: [1, null, 'a'],
    empty: {},
    when: new Date(0),
  });
  // The first call keeps the text of `airports`, the same object in both states; the second uses
  // it again beside a changed `pending`.
  expect(toText(state(true))).toBe(JSON.stringify(state(true)));
  expect(toText(state(false))).toBe(JSON.stringify(state(false)));
});

it('writes letters of all languages in Latin-1, and reads them again', () => {
  // The plane emoji consists of two code units, each escaped on its own; the `ã` lies within
  // Latin-1 and stays.
  const cities = {
    airports: { airports: { LCJ: 'Łódź', NRT: '東京', '✈': '🛫' } },
    home: 'Нью-Йорк',
    away: 'São Paulo',
  };
  const text = toText(cities)!;
  expect(Math.max(...[...text].map((letter) => letter.charCodeAt(0)))).toBeLessThan(256);
  expect(parseCopy(text)).toEqual(cities);
});
