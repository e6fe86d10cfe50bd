/*
 * Checks which details ticket passengers owe before the section is valid, when the gender of the
 * account is used, and that entries outlive a refreshed page. The open helper builds a real
 * TicketPassengersSection on a signal of page info with stubbed services; tests then enter values
 * or change that signal and read isValid or the export.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { InvitedTravelerInfo, User } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { PageInfo, TicketPassenger } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import { ReferenceDataService } from '../reference-data.service';
import { TicketPassengersSection } from './ticket-passengers-section';

const ana: TicketPassenger = {
  passengerId: '1',
  passengerHash: 'h1',
  passengerType: 'EM',
  firstName: 'Ana',
  lastName: 'Diaz',
  gender: 'F',
  birthDate: '1980-05-04',
};
/**
 * The first and last passport names are missing here, since they start from the record's own
 * names.
 */
const passport = {
  passportBirthCountryCode: 'PT',
  passportIssuanceDate: '2024-01-31',
  internationalPassportNumber: 'P-123',
  passportExpiryDate: '2034-01-30',
  passportCountryCode: 'PT',
  passportIssuanceCountryCode: 'PT',
};

function open(passengers: TicketPassenger[], requirePassport = false, isCobusAdmin = false) {
  const info = signal<PageInfo>({ passengers, config: { requirePassport } });
  const config = signal(info().config);
  // Without this feature name nobody would be asked for a nationality, whatever their type.
  const featureNames = signal(['checkout_buddy_pass_nationality']);
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: BookingPageService, useValue: { info, config, isCobusAdmin } },
      { provide: ReferenceDataService, useValue: { featureNames } },
    ],
  });
  // The section calls inject while it is built, hence the injection context.
  const section = TestBed.runInInjectionContext(() => new TicketPassengersSection(() => []));
  return { info, section, told: () => Object.values(section.export().passengers) };
}

it.each([
  ['EM', []],
  ['SP', []],
  ['BP', ['passport']],
  ['FT', ['passport']],
  ['BU', ['passport', 'nationality']],
  ['CO', ['passport', 'nationality']],
])('%s owes %j where the airline wants to see passports', (passengerType, owed) => {
  const { section } = open([{ ...ana, passengerType }], true);
  expect(section.isValid()).toBe(!owed.length);
  section.enter({ 1: passport });
  // The passport settles the matter for BP and FT, while BU and CO still owe a nationality.
  expect(section.isValid()).toBe(!owed.includes('nationality'));
  section.enter({ 1: { nationality: 'PT' } });
  expect(section.isValid()).toBe(true);
  // The hyphen fails the check of passport names. EM and SP have no such field, so the entry
  // leaves them valid.
  section.enter({ 1: { passportLastName: 'Diaz-Lima' } });
  expect(section.isValid()).toBe(!owed.length);
});

// An empty object is enough for the last case, because the presence of an invitation counts, not
// its content.
it.each<[string, boolean, string, boolean?, InvitedTravelerInfo?]>([
  ['the employee', true, 'EM'],
  ['family', false, 'SP'],
  ['an employee whose business trip they grant', false, 'EM', true],
  ['the employee who has invited them', false, 'EM', false, {} as InvitedTravelerInfo],
])(
  'takes the gender of the account for that of %s: %s',
  (_, isKnown, passengerType, isCobusAdmin, invitedTravelerInfo) => {
    const { section } = open([{ ...ana, passengerType, gender: '' }], false, isCobusAdmin);
    const user = { member: {}, account: { gender: 'M' }, invitedTravelerInfo } as User;
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
    expect(section.isValid()).toBe(isKnown);
  },
);

it('keeps what was entered when the page comes with other fares, and tells what was confirmed last', () => {
  const rui = { ...ana, passengerId: '2', passengerHash: 'h2', firstName: 'Rui', birthDate: '' };
  const { info, section, told } = open([ana, rui]);
  expect(section.isValid()).toBe(false);
  section.enter({ 2: { birthDate: '1981-06-05T00:00:00', middleName: 'Sa' } });
  // New objects with the same ids, as after a reload; the entries hang on the id and not on the
  // object.
  info.update((page) => ({ ...page, passengers: [{ ...ana }, { ...rui }] }));
  section.enter({ 2: { birthDate: '1982-07-06' } });
  expect(section.isValid()).toBe(true);
  // Highest id first. The second birth date replaced the first, while the middle name from the
  // first entry remains.
  expect(told()).toMatchObject([
    { passengerHash: 'h2', middleName: 'Sa', birthDate: { day: '06', month: '07', year: '1982' } },
    { passengerHash: 'h1', birthDate: { day: '04', month: '05', year: '1980' } },
  ]);
});
