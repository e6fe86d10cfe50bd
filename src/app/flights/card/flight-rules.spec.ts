/*
 * Pins down the rules behind a flight's card in tables: whether it can be chosen, which fare it
 * shows, whether its seats differ in price, and how many days later it arrives. `cabin` and
 * `flight` supply defaults with free seats, and a row names only what departs from them, so
 * changing a default can affect many rows.
 */
import { badgesOf, daysLater, fareOf, hasSeveralFares, isAvailable } from './flight-rules';
import { Flight, FlightCabin, FlightSegment } from './flight.model';

const cabin = (fields: Partial<FlightCabin> = {}): FlightCabin => ({
  available: 'Y',
  ps: 'N',
  sa: 'Y',
  fare: 62.4,
  ...fields,
});
/**
 * Without seats by both flags, yet still with the fare of 62.4.
 */
const full = cabin({ available: 'N', sa: 'N' });
/**
 * Replaces whole fields: a row that gives `labels` or `discount` loses the default object.
 * `segments` is absent unless given, which the cast hides.
 */
const flight = (fields: Partial<Flight> = {}) =>
  ({ economyClass: cabin(), discount: { PS: '' }, labels: {}, ...fields }) as Flight;

// A first class is enough, even a full one. The discount matters only when it was asked for: then
// `PS: false` lets a full flight through, while 'ZED' with a cabin whose `ps` is 'N' does not.
it.each<[string, Partial<Flight>, boolean, boolean]>([
  ['has seats in economy', {}, false, true],
  ['has none', { economyClass: full }, false, false],
  ['has none in economy, but a first class', { economyClass: full, firstClass: full }, false, true],
  [
    'has a discount that never needs seats for sure',
    { economyClass: full, discount: { PS: false } },
    true,
    true,
  ],
  ['has a discount, but no seats for sure', { discount: { PS: 'ZED' } }, true, false],
  ['has a discount that the search did not ask for', { discount: { PS: 'ZED' } }, false, true],
])('can be chosen, or not: a flight that %s', (_, fields, isConfirmedDiscount, expected) => {
  expect(isAvailable(flight(fields), isConfirmedDiscount)).toBe(expected);
});

// Economy comes first: '48' beats 80. First class steps in when economy is full or its fare is no
// number. Zero counts as a real fare, and the `soldOut` label outweighs free seats.
it.each<[string, Partial<Flight>, boolean?]>([
  ['$125.50', { economyClass: cabin({ fare: 125.5 }) }],
  ['$48.00', { economyClass: cabin({ fare: '48' }), firstClass: cabin({ fare: 80 }) }],
  ['free', { economyClass: cabin({ fare: 0 }) }],
  ['discount', { economyClass: cabin({ fare: 0, ps: 'Y' }) }, true],
  ['$80.00', { economyClass: cabin({ fare: 'N/A' }), firstClass: cabin({ fare: 80 }) }],
  ['$80.00', { economyClass: full, firstClass: cabin({ fare: 80 }) }],
  ['', { economyClass: cabin({ fare: 'N/A' }) }],
  ['', { economyClass: cabin({ fare: 'N/A' }) }, true],
  ['sold_out', { economyClass: full }],
  ['sold_out', { labels: { soldOut: true, overnight: false, fastest: false } }],
])('shows "%s" as the fare of %j', (fare, fields, isConfirmedDiscount = false) => {
  expect(fareOf(flight(fields), isConfirmedDiscount)).toBe(fare);
});

// Amounts aren't compared: two cabins with seats count as different though both cost 62.4. A full
// first class adds nothing, and a single cabin is enough if its `ps` is 'Y'.
it.each<[boolean, Partial<Flight>]>([
  [false, { firstClass: full }],
  [true, { firstClass: cabin() }],
  [true, { economyClass: cabin({ ps: 'Y' }) }],
  [true, { economyClass: full, firstClass: cabin({ ps: 'Y' }) }],
])('knows whether seats differ in price: %s', (expected, fields) => {
  expect(hasSeveralFares(flight(fields))).toBe(expected);
});

describe('a journey', () => {
  const segment = (departureDate: string, dayDiff: number) => ({ departureDate, dayDiff }) as FlightSegment;

  // The days fit the dates of departure plus the last `dayDiff`: from 2027-02-28 to 2027-03-01 is
  // one day, and one more makes two.
  it.each<[string, number, FlightSegment[], string[]]>([
    ['on the same day', 0, [segment('2027-06-07', 0)], []],
    ['the next day', 1, [segment('2027-06-07', 1)], ['arrives_1_day_later']],
    [
      'the next day, after a night between its flights',
      1,
      [segment('2027-03-27', 0), segment('2027-03-28', 0)],
      ['arrives_1_day_later'],
    ],
    [
      'after two nights, in another month',
      2,
      [segment('2027-02-28', 1), segment('2027-03-01', 1)],
      ['arrives_n_days_later'],
    ],
  ])('that ends %s says so', (_, days, segments, badges) => {
    expect(daysLater(segments)).toBe(days);
    const labels = { soldOut: false, overnight: days > 0, fastest: true };
    // The badge for the arrival stands first. `overnight` is set whenever days are added, yet
    // isn't expected beside it.
    expect(badgesOf(flight({ labels, segments }))).toEqual([...badges, 'fastest']);
  });
});
