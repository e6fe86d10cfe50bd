/*
 * Follows a search on its way between the address of a page and the API. Loose fields go in
 * through the constructor or `update`, and come out as the API's query or as parameters of an
 * address. What doesn't fit a field must leave its default untouched.
 */
import { CarSearch } from './car-search.model';

const lisbon = {
  age: '25',
  country: 'PT',
  pickupLocation: 'Lisbon Airport',
  pickupLocationId: 'LIS',
  pickupIsoDate: '2027-03-28',
  dropoffIsoDate: '2027-03-30',
  pickupTime: '10:00',
  dropoffTime: '23:30',
};

describe('a search for cars', () => {
  it('is asked for in the order of the API, without a place for the return if that is not complete', () => {
    // A place for the return needs both name and id, so the name alone stays out of the query.
    // Empty lists such as `doors` leave nothing there either.
    const search = new CarSearch({ ...lisbon, dropoffLocation: 'Porto', size: ['SUV', 'Economy'] });
    expect(decodeURIComponent(search.toURLSearchParams().toString())).toBe(
      'age=25&country=PT&pick_up_datetime=2027-03-28T10:00:00&drop_off_datetime=2027-03-30T23:30:00' +
        '&pick_up_location=Lisbon Airport&pick_up_location_id=LIS&sort=price&currency_code=USD' +
        '&page_number=1&page_size=9&size[]=SUV&size[]=Economy',
    );
    // The name from before is still held, so the id completes the pair.
    search.update({ dropoffLocationId: 'OPO' });
    expect(search.toURLSearchParams().get('drop_off_location_id')).toBe('OPO');
  });

  it('takes from an address what is a field of it, each as its own kind', () => {
    // "2" becomes a number and "AVIS,HERTZ" a list of two. The last two names are a method and a
    // getter: they sit on the prototype, so `Object.hasOwn` turns them down.
    const search = new CarSearch({
      pageNumber: '2',
      pageSize: 'many',
      size: '',
      vendors: 'AVIS,HERTZ',
      age: 'old',
      country: 'USA',
      currencyCode: '',
      sort: 'none',
      pickupIsoDate: 'soon',
      pickupTime: '25:00',
      toURLSearchParams: 'none',
      pickupDate: 'Mar 28, 2027',
    });
    // Spreading copies own fields only, which would also show a method that had been overwritten.
    expect({ ...search }).toEqual({ ...new CarSearch(), pageNumber: 2, vendors: ['AVIS', 'HERTZ'] });
    expect(search.toURLSearchParams().get('page_number')).toBe('2');
  });

  it('says in an address only what makes it a search of its own, and is read from there as it was', () => {
    expect(new CarSearch().toParams()).toEqual({});
    const search = new CarSearch({ ...lisbon, vendors: ['AVIS', 'HERTZ'] });
    const params = { ...lisbon, vendors: ['AVIS', 'HERTZ'] };
    expect(search.toParams()).toEqual({ ...params, pickupDate: 'Mar 28, 2027', dropoffDate: 'Mar 30, 2027' });
    const inAddress = Object.entries(search.toParams()).map(([name, value]) => [name, String(value)]);
    // Lists come back from their joined text, while the two shown dates are ignored, being
    // getters.
    expect(new CarSearch(Object.fromEntries(inAddress))).toEqual(search);
  });

  it.each([
    ['as it should be', {}, true],
    ['without a place', { pickupLocationId: '' }, false],
    ['without a day', { dropoffIsoDate: '' }, false],
    ['returned at the minute of its pick-up', { dropoffIsoDate: '2027-03-28', dropoffTime: '10:00' }, false],
  ])('is possible or not: %s', (_case, fields, isPossible) => {
    expect(new CarSearch({ ...lisbon, ...fields }).isPossible()).toBe(isPossible);
  });
});
