/*
 * Checks how hotels are split between prices and dots, which locations count as a place and how
 * many cards a configuration allows. The functions keep no state, so each case calls them directly
 * with small made-up hotels.
 */
import { isPlaced, mostCards, PlacedHotel, shareOut } from './share-out';

const hotel = (id: number | string, ranking_score?: number) =>
  ({ id: String(id), feature: { ranking_score }, location: { latitude: 1, longitude: 2 } }) as PlacedHotel;
const ids = (hotels: PlacedHotel[]) => hotels.map(({ id }) => Number(id));

describe('the hotels of a map', () => {
  /** The first is the best. */
  const hundred = Array.from({ length: 100 }, (_, index) => hotel(index + 1, 100 - index)).reverse();

  it('have prices if they are the best, and dots up to the 60th', () => {
    // The hotels go in worst first, so the order can only come from the sort. Ranks 11 to 60 make
    // fifty dots, and 61 to 100 appear nowhere.
    const { priced, dots, selected } = shareOut(hundred, 10);
    expect(ids(priced)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
    expect([ids(dots).at(0), ids(dots).at(-1), dots.length]).toEqual([11, 60, 50]);
    expect(selected).toBe('1');
  });

  it('keep their order where the score is the same, after those without one', () => {
    // A missing score counts as Infinity, and Infinity minus Infinity is NaN, which has to become
    // a tie for 2 to stay before 5.
    const { priced } = shareOut([hotel(1, 5), hotel(2), hotel(3, 5), hotel(4, 7), hotel(5)], 10);
    expect(ids(priced)).toEqual([2, 5, 4, 1, 3]);
  });

  it.each([
    ['one of the best stays where it is', '3', [1, 2, 3], '3'],
    ['any other comes before them', '30', [30, 1, 2, 3], '30'],
    ['one that is not there gives way to the first', '101', [1, 2, 3], '1'],
  ])('have a selected one: %s', (_case, wanted, priced, selected) => {
    const shares = shareOut(hundred, 3, wanted);
    expect([ids(shares.priced), shares.selected]).toEqual([priced, selected]);
  });

  it('may be none', () =>
    expect(shareOut([], 10, '1')).toEqual({ priced: [], dots: [], selected: undefined }));

  // `Number` turns both null and '' into 0, a valid degree, so they need a refusal of their own.
  it.each([
    [{ latitude: 0, longitude: '-9.1' }, true],
    [{ latitude: null, longitude: 1 }, false],
    [{ latitude: '', longitude: 1 }, false],
    [{ latitude: 'north', longitude: 1 }, false],
    [{}, false],
    [undefined, false],
  ])('have a place: %o', (location, expected) =>
    expect(isPlaced({ location } as PlacedHotel)).toBe(expected),
  );

  // Null is no configuration at all and gives 10; one with an unusable value gives 25.
  it.each([
    [null, 10],
    ['15', 15],
    ['0', 25],
    ['', 25],
    ['many', 25],
    [undefined, 25],
  ])('have cards, as many as the configuration says: %o', (value, expected) =>
    expect(mostCards(value === null ? null : { mobile_max_slider_items: value })).toBe(expected),
  );
});
