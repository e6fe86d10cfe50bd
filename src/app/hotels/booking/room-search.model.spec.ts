/*
 * Checks the query that a `RoomSearch` builds after one or more updates: its order, its defaults,
 * and what it refuses to take over.
 */
import { RoomSearch } from './room-search.model';

const stay = { id: '0212ABC', checkin: '2027-03-28', checkout: '2027-04-01' };

/** The query, as it goes out. */
function queryFor(...updates: Record<string, string | null | undefined>[]): string {
  // The updates all go into the same search, one after the other, so later ones meet what earlier
  // ones left.
  const search = new RoomSearch();
  for (const fields of updates) search.update(fields);
  // Decoded once, so that the expected queries can be read as plain text.
  return decodeURIComponent(search.toHttpParams().toString());
}

describe('RoomSearch', () => {
  it('asks for all that is known, in the order that the API expects', () => {
    // Deliberately in another order than the query. `hotel_service_id` takes the place of the id,
    // and the guests of two rooms, "2,5,7" and "1", become two parameters.
    const fields = {
      accommodationTypes: '1',
      features: 'pool',
      'guests[]': '[2,5,7|1]',
      roomId: '0212XYZ',
      destination: 'Lisbon & Sintra',
      bt_token: 'token',
      businessTrip: 'true',
      currency: 'EUR',
      rooms: '2',
      hotel_service_id: '021:9',
    };
    expect(queryFor({ ...stay, ...fields })).toBe(
      'id=021:9&checkin=2027-03-28&checkout=2027-04-01&rooms=2&currency=EUR&trip_reason=business&bt_token=token' +
        '&destination=Lisbon & Sintra&rid=0212XYZ&guests[]=2,5,7&guests[]=1&features=pool&accommodation_types[]=1',
    );
  });

  // Ends in the middle of a parameter, so that each case adds its own guests.
  const usual = 'id=0212ABC&checkin=2027-03-28&checkout=2027-04-01&rooms=1&currency=USD&guests[]=';
  it.each<[string, Record<string, string | null | undefined>, string]>([
    ['a guest in a room where nothing is said', {}, `${usual}1`],
    ['no token without a business trip', { businessTrip: 'false', bt_token: 'token' }, `${usual}1`],
    [
      'nothing for the text "null"',
      { accommodationTypes: 'null', rooms: 'null', features: null },
      `${usual}1`,
    ],
    ['guests that are percent-encoded', { 'guests[]': '%5B2%2C5%5D' }, `${usual}2,5`],
    ['guests that are encoded wrongly', { 'guests[]': '2,5%' }, `${usual}2,5%`],
  ])('asks for %s', (_case, fields, query) => {
    expect(queryFor({ ...stay, ...fields })).toBe(query);
  });

  it('takes later fields over earlier ones, and nothing but fields of a search', () => {
    // `JSON.parse` makes `__proto__` an ordinary field, where a literal would set the prototype.
    // The other two names would overwrite methods if they were copied.
    const address = JSON.parse('{ "__proto__": { "rooms": "9" }, "toHttpParams": "x", "update": "x" }');
    const query = queryFor({ ...stay, currency: 'EUR', roomId: 'old' }, address, {
      roomId: 'new',
      checkin: undefined,
    });
    // The currency of the first update and the check-in date outlive the later ones, while the
    // newer `roomId` replaces the old.
    expect(query).toBe(`${usual.replace('USD', 'EUR').replace('guests', 'rid=new&guests')}1`);
  });
});
