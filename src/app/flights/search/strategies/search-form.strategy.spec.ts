/*
 * Tests the rules of ticketing, listings and company business, mostly through the path a page
 * takes: the entered search is composed first, and the result is validated with the same form
 * data. The helpers at the top build a search that is valid but for its passengers and, for a
 * listing, its airline, so that a case states little more than what it is about. Further tests
 * look at composing alone, at children without an adult, and at the employee taken from the
 * session.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AnyFormConfig, FlightSearchForm, Leg, ListingEmployee, SearchTool } from '../flight-search.model';
import { SearchFormFactory } from '../form-data/search-form.factory';
import { newSearchForm } from '../search-form';
import { ListingSearchFormStrategy } from './listing-search-form.strategy';

/**
 * Only the two airports are filled in; the cast covers the other fields of a leg.
 */
const leg = (departure_location: string, arrival_location: string) =>
  ({ departure_location, arrival_location }) as Leg;
const buddy = (first_name: string, last_name: string) =>
  ({ first_name, last_name }) as FlightSearchForm['special_passengers'][number];
/**
 * Carries an id but no name, as the search does. Names for the duplicate check have to come from
 * the form data, see `family`.
 */
const traveler = (passengerId: string, isChild = false) =>
  ({ passengerId, passengerType: 'ET', usingRetireeProgram: 'false', isChild, selected: true }) as const;
/**
 * The date is a text with a time, so that composing has something to cut off and divide.
 */
const employee = {
  passengerId: '1001',
  firstName: 'Ana',
  middleName: '',
  lastName: 'Lima',
  hireDate: '2001-02-03T00:00:00',
  traveling: true,
} satisfies ListingEmployee;

/** A search that lacks nothing but what the test says. */
const searchFor = (entered: Partial<FlightSearchForm>): FlightSearchForm => ({
  ...newSearchForm().getRawValue(),
  reason_for_travel: 'SAFAM',
  check_listing_disclaimer: true,
  legs: [leg('LIS', 'OPO')],
  ...entered,
});
/**
 * Lets a test give only the fields that its rule reads.
 */
const formData = (fields: object) => fields as AnyFormConfig;

const strategyOf = (toolKey: SearchTool) => TestBed.inject(SearchFormFactory).getStrategy(toolKey);

/** What the page does before it searches. */
function mistakes(toolKey: SearchTool, entered: Partial<FlightSearchForm>, known?: AnyFormConfig) {
  // Composing must precede validating: on company business the passengers to check come from the
  // form data, and a listing is checked with its hire date divided.
  const strategy = strategyOf(toolKey);
  const search = strategy.composeData(searchFor(entered), known);
  return strategy.validate(search, known).map(({ control, key }) => `${control}: ${key}`);
}

/**
 * The employee has id 1 and Theo id 2, so `traveler('2')` stands for 'Theo Lima' and clashes with
 * a buddy of that name unless the flag allows it.
 */
const family = (allowDuplicateNames: boolean) =>
  formData({
    config: { passengers: { allowDuplicateNames } },
    passengers: {
      employee: { passengerId: '1', firstName: 'Ana', lastName: 'Lima' },
      elegibleTravelers: [{ passengerId: '2', firstName: 'Theo', lastName: 'Lima' }],
    },
  });
/**
 * Expected mistakes are written as control and message key, in the form that `mistakes` returns.
 */
const noPassengers = 'passengers: flights.select_passengers';
const sameNames = 'passengers: flights.duplicate_passenger_names';
const noAirport = 'legs: flights.airport_error';
const noAirline = 'transporting_airline: flights.select_airline';
const noEmployee = 'passengers: employee_information';

// The strategies inject their helper, so they have to come from an injector that is set up anew
// for each test.
beforeEach(() => TestBed.configureTestingModule({ providers: [provideTestPage()] }));

// The columns are the name, the expected mistakes, the tool, what is entered, and the form data if
// any. The empty listing shows how rules keep apart: its leg of two empty airports yields the
// airport error but not the one for equal airports, and its missing employee yields two messages
// for `passengers`, one that nobody travels and one that the employee is unknown.
it.each<[string, string[], SearchTool, Partial<FlightSearchForm>, AnyFormConfig?]>([
  ['a complete one', [], 'ticketing', { passengers: [traveler('1')] }],
  ['one with buddies alone', [], 'ticketing', { special_passengers: [buddy('Tom', 'Ray')] }],
  ['an empty one', [noPassengers, noAirport], 'ticketing', { legs: null }],
  [
    'a flight to where it begins',
    ['legs: flights.same_departure_and_arrival_airport'],
    'ticketing',
    { passengers: [traveler('1')], legs: [leg('LIS', 'LIS')] },
  ],
  [
    'a way back without an airport',
    [noAirport],
    'ticketing',
    { passengers: [traveler('1')], legs: [leg('LIS', 'OPO'), leg('OPO', '')] },
  ],
  [
    'a buddy with the name of a traveler',
    [sameNames],
    'ticketing',
    { passengers: [traveler('2')], special_passengers: [buddy('THEO', 'lima')] },
    family(false),
  ],
  [
    'a buddy with the name of somebody who stays at home',
    [],
    'ticketing',
    { passengers: [traveler('1')], special_passengers: [buddy('Theo', 'Lima')] },
    family(false),
  ],
  [
    'equal names where they are allowed',
    [],
    'ticketing',
    { passengers: [traveler('2')], special_passengers: [buddy('Theo', 'Lima')] },
    family(true),
  ],
  ['a listing', [], 'listing', { passengers: [employee], transporting_airline: ['NV'] }],
  ['an empty listing', [noPassengers, noAirport, noAirline, noEmployee], 'listing', { legs: [leg('', '')] }],
  [
    'a listing of somebody who stays at home',
    [noPassengers],
    'listing',
    { passengers: [{ ...employee, traveling: false }], transporting_airline: ['NV'] },
  ],
  [
    'equal names on a listing, whatever is allowed',
    [sameNames],
    'listing',
    { passengers: [employee], special_passengers: [buddy('ana', 'lima')], transporting_airline: ['NV'] },
    family(true),
  ],
  [
    'a listing without the day when the employee was hired',
    [noEmployee],
    'listing',
    { passengers: [{ ...employee, hireDate: '' }], transporting_airline: ['NV'] },
  ],
  [
    "a listing without the employee's airline where there is a choice",
    [noEmployee],
    'listing',
    { passengers: [employee], transporting_airline: ['NV'] },
    formData({ config: { searchOption: { employeeAirlines: [{ key: 'NV', value: 'Norvane' }] } } }),
  ],
])('says of %s what is wrong: %j', (_, expected, toolKey, entered, known) => {
  // The order counts as well: the common checks come first, passengers before legs, and those of
  // the listing follow.
  expect(mistakes(toolKey, entered, known)).toEqual(expected);
});

it('makes a listing for nonstop flights where its airline wants that, and divides the hire date', () => {
  const known = formData({ config: { nonStopListingByAirline: { NV: true } } });
  const compose = (airline: string) =>
    strategyOf('listing').composeData(
      searchFor({ passengers: [employee], transporting_airline: [airline] }),
      known,
    );
  // 'UA' is not in the map, so it keeps the '0' with which a new form starts.
  expect([compose('NV'), compose('UA')].map((search) => search.only_nonstop_flights)).toEqual(['1', '0']);
  // The time is gone and the day is still the third; the other fields of the employee pass through
  // unchanged.
  expect(compose('NV').passengers).toEqual([
    { ...employee, hireDate: { '(3i)': '03', '(2i)': '02', '(1i)': '2001' } },
  ]);
});

it('searches on company business for what is authorized, whatever the form says', () => {
  const known = formData({
    passengers: [{ passengerId: '9', passengerType: 'EM', firstName: 'Bram', lastName: 'Okafor' }],
    authorization: { transportingAirlineDefault: 'DL', nonStop: false, tripType: 'RT', trips: [] },
  });
  // Both values contradict the authorization on purpose: nonstop '1' has to become '0', and 'NV'
  // has to give way to 'DL'.
  const entered = searchFor({ only_nonstop_flights: '1', transporting_airline: ['NV'] });
  // The passenger's names are dropped, since composing takes over the id and the type alone. What
  // the authorization does not mention stays as entered.
  expect(strategyOf('cobus').composeData(entered, known)).toEqual({
    ...entered,
    type_of_trip: 'RT',
    only_nonstop_flights: '0',
    transporting_airline: ['DL'],
    passengers: [{ passengerId: '9', passengerType: 'EM' }],
  });
});

it('takes a child for alone unless an adult of the family comes along', () => {
  // The buddy is there in all three cases and must not count as company.
  const isAlone = (passengers: FlightSearchForm['passengers']) =>
    strategyOf('ticketing').isChildTravelingAlone(
      searchFor({ passengers, special_passengers: [buddy('Tom', 'Ray')] }),
    );
  // Without travelers the answer is false, which needs its own condition because `every` holds for
  // an empty list. A child alone gives true, and one adult is enough for false.
  expect([[], [traveler('2', true)], [traveler('1'), traveler('2', true)]].map(isAlone)).toEqual([
    false,
    true,
    false,
  ]);
});

it('offers a listing as the session knows the employee, and no second one', () => {
  // Injected by its class, as the common strategy type has neither `getEmployee` nor
  // `getRelationships`.
  const strategy = TestBed.inject(ListingSearchFormStrategy);
  const known = formData({ relations: [{ id: 1 }, { id: 4 }] });
  // The session calls the id `employeeNumber`, so the test renames it here and expects
  // `getEmployee` to turn it back into `passengerId`.
  const { passengerId: employeeNumber, ...account } = employee;
  const user = { member: {}, account: { ...account, employeeNumber } };
  // The relationship is the id of the first relation, here 1.
  expect(strategy.getEmployee(known as never, user)).toEqual({ ...employee, relationshipId: 1 });
  // The same id 1 is missing from what others can choose, which leaves 4.
  expect(strategy.getRelationships(known as never)).toEqual([{ id: 4 }]);
});
