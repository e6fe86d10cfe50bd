/*
 * Checks how the parameters of an address are read: as a new search, as a segment of one that the
 * API holds, or as company business with its own search page. Unreadable parts must end as nothing
 * instead of throwing.
 */
import { readResultsAddress } from './results-address';

const legs = [{ departure_location: 'LIS', arrival_location: 'JFK' }];
/**
 * The router hands over strings, so a search that is to begin has the text "false" for its id,
 * which is read as an empty one.
 */
const newSearch = { toolKey: 'ticketing', segmentId: '1', searchId: 'false', showModifyResults: 'false' };

it.each([
  ['a search to begin', { goodLoadsFlights: '[{"flight_number":"12"}]' }, [{ flight_number: '12' }]],
  ['good loads that are no list', { goodLoadsFlights: '{}' }, []],
  ['good loads that cannot be read', { goodLoadsFlights: '[' }, []],
])('reads %s', (_case, handedOver, goodLoadsFlights) => {
  const flightSearch = JSON.stringify({ legs });
  expect(readResultsAddress({ ...newSearch, ...handedOver, flightSearch })).toMatchObject({
    toolKey: 'ticketing',
    searchId: '',
    flightSearch: { legs },
    goodLoadsFlights,
  });
});

// Broken JSON and a missing parameter both fail to parse and become null; an empty list of legs
// parses, but leaves nothing to fly.
it.each(['{"legs":', '{"legs":[]}', 'null', undefined])('has nothing to search for in %s', (flightSearch) => {
  expect(readResultsAddress({ ...newSearch, flightSearch }).flightSearch).toBeUndefined();
});

it('fetches the first segment of a search that the API holds', () => {
  const address = readResultsAddress({ toolKey: 'ticketing', searchId: 'a1', segmentId: '1' });
  expect(address).toMatchObject({ searchId: 'a1', segmentId: '1' });
  expect(address.flightSearch).toBeUndefined();
});

// The segment that follows is already called "cobus", so only the `isCobusAdmin` parameter still
// tells that an administrator searches.
it.each([
  [{ toolKey: 'cobus_admin' }, true, '/flights/cobus-admin'],
  // The next segment of the same search.
  [{ toolKey: 'cobus', isCobusAdmin: 'true' }, true, '/flights/cobus-admin'],
  [{ toolKey: 'cobus' }, false, '/flights/cobus-authorizations'],
])('searches for %j as "cobus"', (params, isCobusAdmin, searchPage) => {
  const address = readResultsAddress({ searchId: 'a1', segmentId: '2', ...params });
  expect(address).toMatchObject({ toolKey: 'cobus', isCobusAdmin, searchPage });
});
