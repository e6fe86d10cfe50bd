/*
 * Checks a search mainly by the query that it produces, written as "key=value" texts. The default
 * query, `plain`, is the yardstick: a case names only what its fields add to it, or expects it
 * back after a reset. Further cases send a search through the store's record and back, and the
 * last block covers the guests text, which holds rooms, adults and children's ages in one string.
 */
import {
  buildGuestsParam,
  parseGuestsParam,
  resizeGuestsParam,
  totalGuestsFromParam,
} from './guests-param.model';
import { HotelSearch } from './hotel-search.model';

/** The query as "key=value" texts, in its order. */
function queryOf(search: HotelSearch): string[] {
  // A key with several values gives one text for each, such as "guests[]=2,5,7" and "guests[]=1".
  const params = search.toHttpParams();
  return params.keys().flatMap((key) => params.getAll(key)!.map((value) => `${key}=${value}`));
}

/**
 * Goes through `update`, as fields from a link do, so names that are no field of a search are
 * dropped here too.
 */
function searchWith(fields: object): HotelSearch {
  const search = new HotelSearch();
  search.update(fields);
  return search;
}

describe('HotelSearch', () => {
  // Noon on 31 May, as months count from 0. The default checkout thus has to cross into June. Only
  // `Date` is faked; timers run as usual.
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 4, 31, 12) }));

  // Keys with an empty text are part of the query, while those without any value, such as
  // "star_ratings[]", are absent.
  const plain = [
    'checkin=2027-05-31',
    'checkout=2027-06-01',
    'destination= ',
    'keyword=',
    'rooms=1',
    'longitude=',
    'latitude=',
    'sort_criteria=Overall',
    'sort_value=',
    'sort_order=desc',
    'per_page=500',
    'page=1',
    'currency=USD',
    'price_low=',
    'price_high=',
    'guests[]=2',
    'radius=',
  ];

  it('asks for two adults tonight unless told', () => {
    expect(queryOf(new HotelSearch())).toEqual(plain);
    expect(new HotelSearch().checkin).toBe('May 31, 2027');
  });

  // A level stands for itself and all above it, so "4" of 5 stars gives 4 and 5. In the rows of a
  // link, methods and getters are no own fields and change nothing. `JSON.parse` is needed for
  // "__proto__": it makes an ordinary key of it, where a literal would set the prototype.
  it.each<[object, string[]]>([
    [{ starRatings: '4' }, ['star_ratings[]=4', 'star_ratings[]=5']],
    [{ reviewRating: '9' }, ['review_ratings[]=9', 'review_ratings[]=10']],
    [{ starRatings: '-1000000000', reviewRating: '11' }, []],
    [
      { neighborhoods: [5, 7], airports: [9] },
      ['neighborhoods[]=5', 'neighborhoods[]=7', 'neighborhoods[]=9'],
    ],
    [{ adultsOnly: 'false' }, []],
    [{ adultsOnly: true }, ['adults_only=true']],
    [{ businessTrip: true }, []],
    [{ businessTrip: 'true' }, ['trip_reason=business']],
    [{ 'guests[]': '2,5,7|1' }, ['guests[]=2,5,7', 'guests[]=1']],
    [{ locationCountryCode: 'PT', locationType: 'city' }, ['locationCountryCode=PT', 'locationType=city']],
    [{ sortBy: 'savings' }, ['sort_criteria=Savings']],
    [{ sortBy: 'distanceFromAirport:12' }, ['sort_criteria=airport', 'sort_value=12', 'sort_order=asc']],
    // Of a link.
    [{ toArray: 'x', update: 'x', constructor: 'x', checkin: 'x', anything: 'x' }, []],
    [JSON.parse('{ "__proto__": { "toArray": 1 } }'), []],
  ])('%o adds %o to the query', (fields, added) => {
    const query = queryOf(searchWith(fields));
    // Entries equal to a default are taken out, so a row does not mention a default that it
    // replaces, such as "guests[]=2".
    expect(query.filter((entry) => !plain.includes(entry))).toEqual(added);
  });

  // Only a sort by distance writes `sortValue`; the others change criteria and order, and "12"
  // stays.
  it('keeps the airport under another sort', () => {
    const search = searchWith({ sortBy: 'distanceFromAirport:12' });
    search.sortBy = 'priceLowHigh';
    expect(search.toArray()).toMatchObject({ sort_criteria: 'Price', sort_order: 'asc', sort_value: '12' });
  });

  // Compares queries, not fields: the record joins airports to the neighbourhoods, so 5 and 9 both
  // come back as neighbourhoods, and the query is still the same.
  it('comes back from the store as it was', () => {
    const search = searchWith({
      destination: 'Lisbon, Portugal',
      latitude: 38.7,
      longitude: '-9.1',
      radius: 12,
      checkinIso: '2027-07-01',
      checkoutIso: '2027-07-05',
      rooms: '2',
      'guests[]': '2,5|1',
      currency: 'EUR',
      keyword: 'nova',
      priceRange: { lower: '50', upper: '200' },
      starRatings: '3',
      reviewRating: '8',
      amenities: ['1', '2'],
      neighborhoods: [5],
      airports: [9],
      accommodationTypes: ['1'],
      specials: ['a', 'b'],
      adultsOnly: true,
      sortBy: 'rating',
      page: 2,
      perPage: 25,
      locationType: 'city',
    });
    for (const withoutRadius of [true, false]) {
      const copy = new HotelSearch();
      copy.updateFromParams(search.toArray(withoutRadius));
      expect(copy.toHttpParams(withoutRadius).toString()).toBe(search.toHttpParams(withoutRadius).toString());
    }
    // Of the star levels 3, 4 and 5 the record keeps the first, which is enough to work out the
    // rest again.
    expect(search.toArray()).toMatchObject({
      'neighborhoods[]': '5,9',
      'star_ratings[]': '3',
      'guests[]': '2,5|1',
    });
    // The query leaves out a key without values, but the record has an empty text for the
    // specials.
    expect(new HotelSearch().toArray()).toMatchObject({ 'specials[]': '', radius: '' });
    expect(new HotelSearch().toArray(true)).not.toHaveProperty('radius');
  });

  // Each row sets one filter alone, so `filtersPresent` has to notice every one by itself.
  it.each<object>([
    { priceRange: { lower: '', upper: '90' } },
    { keyword: 'nova' },
    { accommodationTypes: ['1'] },
    { amenities: ['1'] },
    { neighborhoods: [1] },
    { airports: [1] },
    { specials: ['a'] },
    { starRatings: '2' },
    { reviewRating: '7' },
    { adultsOnly: true },
  ])('%o is a filter until all are cleared', (filter) => {
    const search = searchWith({ ...filter, sortBy: 'rating', destination: 'Rome', page: 3 });
    expect(search.filtersPresent()).toBe(true);
    search.resetFilters();
    expect(search.filtersPresent()).toBe(false);
    // The chosen option keeps its name, yet criteria and order are back at "Overall" and "desc",
    // which is why the query below equals the default but for the place.
    expect(search.sortBy).toBe('rating');
    expect(queryOf(search)).toEqual(plain.map((entry) => entry.replace('destination= ', 'destination=Rome')));
  });

  // "-7" is not above 1, and "x" becomes NaN, which fails every comparison, so neither gives a
  // level.
  it('has no filter where a link gives none that exists', () => {
    expect(searchWith({ starRatings: '-7', reviewRating: 'x', adultsOnly: 'false' }).filtersPresent()).toBe(
      false,
    );
  });
});

describe('the guests text', () => {
  it('tells who sleeps in which room', () => {
    const rooms = parseGuestsParam('2,5,7|1');
    // Adults become numbers, while the ages stay texts as they were split.
    expect(rooms).toEqual([
      { adults: 2, childrenAges: ['5', '7'] },
      { adults: 1, childrenAges: [] },
    ]);
    expect(buildGuestsParam(rooms)).toBe('2,5,7|1');
    expect(totalGuestsFromParam('2,5,7|1')).toBe(5);
    // A third room is added with two adults; going down to one drops the last room and keeps the
    // child of the first.
    expect([3, 1].map((count) => resizeGuestsParam(count, '2,4|1'))).toEqual(['2,4|1|2', '2,4']);
  });
});
