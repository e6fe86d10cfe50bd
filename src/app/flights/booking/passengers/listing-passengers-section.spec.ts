/*
 * Checks when a stand-by passenger counts as complete, and what the export tells of each.
 * section() builds the real section over a stubbed booking page, made of the passengers, config
 * and page info that a test passes in. The tests then read isValid() or, by way of listed(), the
 * exported records. Answers given later go in through enter(), keyed by passenger id.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { dayFromToday } from '@app/core/dates/day';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookingConfig, ListingPassenger, PageInfo } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import { ListingPassengersSection } from './listing-passengers-section';

/**
 * Complete under an empty config; the cases below each spread this record and change a detail or
 * two. The ticket number has 13 digits, the fewest that the rules accept.
 */
const employee: ListingPassenger = {
  passengerId: '1',
  firstName: 'Ana',
  lastName: 'Diaz',
  gender: 'F',
  birthDate: { year: '1980', month: '05', day: '04' },
  relationshipId: '1',
  relationshipDescription: 'Employee',
  ticketType: 'E',
  ticketId: '0161234567890',
};
/**
 * Relationship '2' makes this a relative: the gender isn't filled from the account, and a listing
 * request asks nothing of them.
 */
const family = { ...employee, passengerId: '2', relationshipId: '2', relationshipDescription: 'Child' };

/** All that a listing request asks for. */
const known: Partial<ListingPassenger> = {
  countryCode: 'HK',
  state: 'N/A',
  city: 'Kowloon',
  citizenshipCode: 'PT',
  passportNumber: 'K1234567',
  passportIssuanceDate: { year: '2024', month: '01', day: '31' },
  passportExpirationDate: { year: '2034', month: '01', day: '30' },
  contactAddress: '27 Harbour St.',
  contactCity: 'Boston',
  contactZipCode: '02139',
  contactState: 'MA',
  emergencyContactFname: 'Rui',
};

/**
 * Call it once in a test: the test bed can't be configured again after the store has been taken
 * from it. The config goes in twice, as the page's own signal and inside the page info, while rest
 * overrides parts of the page info, such as the itinerary.
 */
function section(passengers: ListingPassenger[], config: BookingConfig = {}, rest: Partial<PageInfo> = {}) {
  const info: PageInfo = { passengers, config, itinerary: [{ flights: [{ airlineCode: 'NV' }] }], ...rest };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: BookingPageService, useValue: { info: signal(info), config: signal(config) } },
    ],
  });
  // 5Y is in this list and the default NV is not, so a test meets the rules for cargo airlines
  // only if it passes its own itinerary.
  const config$ = { cargo_labels_airlines: '5Y|2|4' };
  TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config: config$ }));
  // The section takes its services with inject() while its fields are set up, which fails outside
  // an injection context.
  return TestBed.runInInjectionContext(() => new ListingPassengersSection());
}

/**
 * The export is typed as a plain object, so the cast is what lets a test look into the list.
 */
const listed = (passengers: ListingPassengersSection) =>
  (passengers.export() as { passengersListing: object[] }).passengersListing;

// The columns are the title, the passenger, whether they are complete, the config and further page
// info. Each case that fails differs in one point from one that passes: a missing birth date is
// fine by itself, but not with listingDoBRestricted. The ticket of 12 digits falls one short of
// 13. A change with modify locks the usual fields, yet leaves a missing required birth date and
// the fields of a listing request open.
it.each<[string, ListingPassenger, boolean, BookingConfig?, Partial<PageInfo>?]>([
  ['who is known', employee, true],
  ['without a gender', { ...family, gender: '' }, false],
  ['without a birth date', { ...employee, birthDate: null }, true],
  ['without one that is asked for', { ...employee, birthDate: null }, false, { listingDoBRestricted: true }],
  ['born today, as the API says of the unknown', born(dayFromToday()), false, { listingDoBRestricted: true }],
  ['without a type of ticket', { ...employee, ticketType: '' }, false],
  ['whose type of ticket is given', { ...employee, ticketType: '' }, true, { ticketType: 'P' }],
  ['with half a ticket number', { ...employee, ticketId: '016123456789' }, false],
  ['who needs no ticket', { ...employee, ticketId: '' }, true, { ticketDisabled: true }],
  ['who stays behind', { ...family, gender: '', flying: false }, true],
  ['whose listing is changed', { ...employee, gender: '' }, true, {}, { modify: true }],
  [
    'whose other flight asks for a birth date',
    { ...employee, birthDate: null },
    false,
    { listingDoBRestricted: true },
    { modify: true },
  ],
  ['who owes more', employee, false, { listingRequest: true }],
  ['who has told it', { ...employee, ...known }, true, { listingRequest: true }],
  ['who owes it also for a change', employee, false, { listingRequest: true }, { modify: true }],
  ['who is family and owes none of it', family, true, { listingRequest: true }],
])('somebody %s is complete: %3$s', (_, passenger, isValid, config, rest) => {
  expect(section([passenger], config, rest).isValid()).toBe(isValid);
});

// The expected list runs opposite to the passengers passed in: the one with id 3 comes first and
// the employee last.
it('names everybody to the airline, whether their details were opened or not', () => {
  // The third passenger has a birth date with three empty parts, which must be exported as empty
  // parts and not as today.
  const passengers = section([employee, { ...family, flying: false }, { ...born(''), passengerId: '3' }]);
  // Only the employee gets new answers. The time after the T must be cut off, so that the day is
  // '05' and not '05T00:00:00'.
  passengers.enter({ 1: { birthDate: '1981-06-05T00:00:00', ticketNumber: '0169999999999' } });
  // Whoever stays behind is exported with today as their birth date, whatever the record says:
  // here the relative, whose record says 1980.
  const [year, month, day] = dayFromToday().split('-');
  expect(listed(passengers)).toMatchObject([
    { birthDate: { '(3i)': '', '(2i)': '', '(1i)': '' } },
    { birthDate: { '(3i)': day, '(2i)': month, '(1i)': year }, passengerType: 'EL', isEmployeeFlying: false },
    {
      birthDate: { '(3i)': '05', '(2i)': '06', '(1i)': '1981' },
      eTicketNumber: '0169999999999',
      passengerType: 'EM',
    },
  ]);
});

describe('a listing request', () => {
  it('tells of the birth, the passport and the home of the employee alone', () => {
    // The relative comes first here too, as the export reverses the two. The state on file is
    // 'N/A', which goes out as an empty birthState, and no country of residence is on file, so
    // 'US' is told.
    const [child, told] = listed(section([{ ...employee, ...known }, family], { listingRequest: true }));
    expect(told).toMatchObject({
      listingRequest: 'true',
      birthPlace: 'HK',
      birthState: '',
      birthCity: 'Kowloon',
      citizenship: 'PT',
      residenceCountry: 'US',
      passportExpirationDate: { '(3i)': '30', '(2i)': '01', '(1i)': '2034' },
      address: '27 Harbour St.',
      city: 'Boston',
      zip: '02139',
      stateContact: 'MA',
    });
    // The request is left out altogether for relatives, not sent with empty values.
    expect(child).not.toHaveProperty('listingRequest');
  });

  it('names to a cargo airline only whom to call', () => {
    const itinerary = [{ flights: [{ airlineCode: '5Y' }] }];
    const passengers = section([{ ...employee, ...known }], { listingRequest: true }, { itinerary });
    // The first name of the emergency contact is on file, but a cargo airline also requires the
    // last name and phone. For other airlines the same record is complete without them, as the
    // table shows.
    expect(passengers.isValid()).toBe(false);
    passengers.enter({ 1: { emergencyContactLname: 'Diaz', emergencyContactPhone: '6175550142' } });
    expect(passengers.isValid()).toBe(true);
    const [told] = listed(passengers);
    expect(told).toMatchObject({ listingRequest: 'true', emergencyContactPhone: '6175550142' });
    // The passport number is on file, but without a field for it nothing of it may be told.
    expect(told).not.toHaveProperty('passportNumber');
  });
});

/**
 * An empty text splits into a single empty part and the defaults fill the other two, so born('')
 * gives a birth date that is there but says nothing.
 */
function born(date: string): ListingPassenger {
  const [year = '', month = '', day = ''] = date.split('-');
  return { ...employee, birthDate: { year, month, day } };
}
