/*
 * Feeds links to readLink and applies the result to a new HotelSearch, so that the assertions see
 * the search as it ends up, not just the fields that were read. The cases go from a link in which
 * all is well, through stays that have to be moved or completed, to links in which every value is
 * nonsense. Days are counted from today, since a fixed date would sooner or later lie in the past.
 */
import { dayFromToday } from '@app/core/dates/day';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { readLink } from './linked-search';

describe('the search of a link', () => {
  const searchOf = (link: object) => {
    const search = new HotelSearch();
    search.update(readLink(link).fields);
    return search;
  };

  it('has the place, the guests, the filters and the sort that the link names', () => {
    const search = searchOf({
      destination: 'Lisbon',
      latitude: '38.7',
      longitude: '0',
      'guests[]': '[2,5|1]',
      rooms: '2',
      businessTrip: 'true',
      sortBy: 'priceLowHigh',
      priceRangeLower: '0',
      priceRangeUpper: '250',
      neighborhoods: '12,15',
      amenities: '4,8',
      propertyTypes: '1',
      starRatings: '3',
      reviewRatings: '8',
      locationType: 'city',
    });
    // The names and forms differ from the link: priceLowHigh becomes Price and asc, and a lower
    // price of 0 counts as none, while a longitude of 0 is a real place and stays.
    expect(search).toMatchObject({
      destination: 'Lisbon',
      latitude: '38.7',
      longitude: '0',
      'guests[]': '2,5|1',
      rooms: '2',
      businessTrip: true,
      sortCriteria: 'Price',
      sortOrder: 'asc',
      priceRange: { lower: '', upper: '250' },
      neighborhoods: [12, 15],
      amenities: ['4', '8'],
      accommodationTypes: ['1'],
      starRatings: '3',
      reviewRating: '8',
      locationType: 'city',
    });
  });

  const [yesterday, today, tomorrow] = [-1, 0, 1].map(dayFromToday);
  const [in3Days, in4Days, in7Days, in9Days] = [3, 4, 7, 9].map(dayFromToday);
  // A stay that has passed keeps its length: May 1 to May 5 is four nights, hence day 3 to day 7.
  // With no usable checkout it gets one night.
  it.each([
    ['as it stands', { checkin: in3Days, checkout: in7Days }, in3Days, in7Days],
    ['by the exact day', { checkinIso: in3Days, checkin: in4Days, checkout: in7Days }, in3Days, in7Days],
    ['that began yesterday', { checkin: yesterday, checkout: tomorrow }, yesterday, tomorrow],
    ['long past', { checkin: '2024-05-01', checkout: 'May 5, 2024' }, in3Days, in7Days],
    ['long past, of one day', { checkin: '2024-05-01' }, in3Days, in4Days],
    ['that ends before it begins', { checkin: in3Days, checkout: today }, in3Days, in4Days],
    ['with days that nobody can read', { checkin: 'on Monday', checkout: in9Days }, today, in9Days],
    // Finds nothing.
    ['without days', { checkin: 'soon' }, today, today],
  ])('takes a stay %s', (_, link, checkinIso, checkoutIso) => {
    expect(searchOf(link)).toMatchObject({ checkinIso, checkoutIso });
    // Only the cases of 2024 are moved. This looks at the first value of the link, so a new case
    // must name its checkin first.
    expect(readLink(link).isMoved).toBe(Object.values(link)[0].startsWith('2024'));
  });

  it.each(['', 'x', '-1000000000', '[[]]', '|,|', ['?', '3']])(
    'is a plain one where all fields are "%s"',
    (value) => {
      const plain = new HotelSearch();
      const names = [
        ...Object.keys(plain),
        'reviewRatings',
        'priceRangeLower',
        'checkin',
        'toArray',
        '__proto__',
      ];
      // Object.fromEntries makes even __proto__ a key of its own, where an assignment would set
      // the prototype. A value for toArray must not replace the method that is called below.
      const search = searchOf(Object.fromEntries(names.map((name) => [name, value])));
      const { latitude, radius, rooms, currency, priceRange, starRatings, reviewRating, page, perPage } =
        plain;
      expect(search).toMatchObject({
        ...{ latitude, radius, rooms, currency, priceRange, starRatings, reviewRating, page, perPage },
        'guests[]': '2',
        neighborhoods: [],
        accommodationTypes: [],
        adultsOnly: false,
      });
      expect(search.toArray()).toMatchObject({ checkin: today, checkout: today });
    },
  );
});
