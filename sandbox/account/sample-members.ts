/*
 * Builds the sample members, each in a situation of its own, and the data to log in as them. The
 * table `samples` describes them; `logins` is derived from it once, when the module loads, while
 * `sampleMembers` goes through it again on each call. Both take the address from `addressOf`, so a
 * login and its member agree. A member first gets the same defaults as the others, and the
 * `change` of its sample then turns it into the special case.
 */
import dayjs from 'dayjs';
import { Airlines, FRIENDS, type Airline } from '../core/airlines.ts';
import { moment } from '../core/days.ts';
import { newMember, type Member } from './member.ts';

/** Everyone's password. */
export const PASSWORD = 'Window-7A';

interface Sample {
  airline: string;
  /** Friends and family log in with their address. */
  login: string;
  name: string;
  /** What the login leads to, in a few words. */
  about: string;
  /**
   * Runs last, on the finished member, so it can overwrite any default that `sampleMembers` has
   * set. Without it the member stays as the defaults make it.
   */
  change?: (member: Member) => void;
}

/**
 * Saves repeating the airline for the samples that belong to `nv`; those of other airlines are
 * written out in full.
 */
const norvane = (login: string, name: string, about: string, change?: Sample['change']): Sample => ({
  airline: 'nv',
  login,
  name,
  about,
  change,
});

/**
 * Several samples share this object. Object.assign copies its fields into their accounts, so a
 * later change to one account does not reach the others.
 */
const inBoston = { address: '12 Harbor Street', city: 'Boston', state: 'MA', zip: '02110' };

/**
 * The flag stands in both the account and the member record, and the two must agree, so they are
 * set together.
 */
const withoutTwoSteps = ({ record }: Member) => {
  record.account.mfaEmail = record.member.mfaEmail = 0;
};

/** It looks complete, but no such number can exist. */
const withoutPhone = ({ record: { account } }: Member) => {
  // The parts are divided by “|” as in the default phone of `sampleMembers`, but the last one has
  // three digits where the default has seven.
  account.homePhone = '1|617|555';
};

/**
 * Keeps what stands before the “@” and swaps the domain, so `dora.lyle@…` stays `dora.lyle` at the
 * first blocked domain of the account's own airline. That airline therefore needs at least one
 * blocked domain.
 */
const atBlockedDomain = ({ record: { account } }: Member) => {
  const [name] = account.personalEmail.split('@');
  account.personalEmail = `${name}@${airlines.find(account.airlineCode)?.blocked_domains[0]}`;
};

const retire = ({ record: { account } }: Member) => {
  account.employmentType = 'R';
};

/**
 * Shared by samples of different airlines; what sets them apart is the airline and the login.
 */
const mayChooseAirline = ({ featureNames }: Member) => {
  featureNames.push('choose_airline_pricing_in_crs');
};

/**
 * The keys are the names by which tests ask for a member. `satisfies` checks each entry against
 * `Sample` and still keeps the exact keys, from which `SampleName` is made; a plain type
 * annotation would widen them to string.
 */
const samples = {
  ordinary: norvane(
    '1001',
    'Inês Moreau',
    'ordinary, with 2-Step Security, a watchlist and many trips',
    (member) => {
      member.record.total_spent = 670;
      member.featureNames.push(
        'travel_manager',
        'flight_load_predictions',
        'invite_eligible_traveler',
        'gift_cards',
      );
      // Merged into the account field by field: the address comes from the shared object, birth
      // date and gender are this member's own.
      Object.assign(member.record.account, inBoston, { birthDate: '1990-02-03', gender: 'F' });
    },
  ),
  notEnrolled: norvane('1002', 'Noah Lindqvist', 'not enrolled in 2-Step Security', withoutTwoSteps),
  newDevice: norvane('1003', 'Tomás Rey', 'a new device: must enrol', (member) => {
    // The new device alone is not the whole case: the flags of 2-Step Security are cleared too,
    // because this member has yet to enrol.
    withoutTwoSteps(member);
    member.record.is_new_device = true;
  }),
  unconfirmed: norvane('1004', 'Maja Petrov', 'e-mail address not confirmed: refused', (member) => {
    member.record.member.confirmed = false;
  }),
  guest: norvane('1005', 'Guest Access', 'a shared guest account: refused', (member) => {
    member.record.generic_user = true;
  }),
  administrator: norvane('1006', 'Ada Stone', 'an administrator: refused', (member) => {
    member.record.is_admin = true;
  }),
  firstTime: norvane('1007', 'Felix Arden', 'first login: sets address and password', (member) => {
    member.record.first_time_login = true;
    // Overwrites the address that `sampleMembers` has derived from the name. The login still
    // works, since it goes by employee number.
    member.record.account.personalEmail = '';
    withoutTwoSteps(member);
  }),
  noEmail: norvane('1008', 'Nora Whitfield', 'without a personal e-mail address', (member) => {
    member.record.account.personalEmail = '';
  }),
  oldPassword: norvane('1009', 'Otis Grange', 'a password older than a year: must change it', (member) => {
    // 400 days back, which replaces the default of 30 days and lies beyond the 366 days that the
    // test of the marks asks for.
    member.record.member.password_updated_at = moment(-400);
    member.featureNames.push('new_password');
  }),
  restricted: norvane('1010', 'Rhea Salt', 'restricted: no bookings, no invitations', (member) => {
    // The restriction is kept in the account and in the member record, so both are set.
    member.record.account.restricted = member.record.member.restricted = true;
    member.record.account.iafDisabled = 1;
  }),
  callCenter: norvane('1011', 'Carla Voss', 'call center: picks one of the others', (member) => {
    member.record.call_center_admin = true;
  }),
  inactive: norvane('1012', 'Ivo Lund', 'inactive for a long time: refused', (member) => {
    member.inactive = true;
  }),
  partner: {
    airline: 'mr',
    login: '2001',
    name: 'Paula Quint',
    about: 'of a partner airline, with a passport and a family',
    // Only the fields named here change; the rest of the account keeps its defaults. Some of them,
    // such as the passport, go in with one Object.assign, the others one by one.
    change: ({ record: { account }, featureNames }) => {
      featureNames.push('invite_eligible_traveler');
      Object.assign(account, {
        passportFirstName: 'Paula',
        passportLastName: 'Quint',
        passportNumber: 'CB482913',
        passportNationality: 'PT',
        passportCountryBirth: 'BR',
        passportIssuanceCountry: 'PT',
        passportIssuanceDate: '2021-03-14',
        passportExpirationDate: '2031-03-13',
      });
      account.seniorityDate = '2016-06-01';
      account.departmentName = 'Cabin Services';
      account.jobTitleDesc = 'Purser';
      account.boardingPriority = 'SA4';
      account.costCenterCode = '7120';
    },
  },
  singleSignOn: {
    airline: 'ha',
    login: '4001',
    name: 'Hanna Brook',
    about: "logs in through the airline's own sign-in (SAML)",
  },
  singleSignOnOauth: {
    airline: 'dl',
    login: '5001',
    name: 'Dario Finch',
    about: "logs in through the airline's own sign-in (OAuth 2)",
  },
  spanish: {
    airline: 'ua',
    login: '3001',
    name: 'Lucía Serra',
    about: 'uses the app in Spanish',
    change: (member) => {
      member.record.member.lang = 'es';
    },
  },
  friend: {
    airline: FRIENDS.code,
    login: 'rui@friends.example',
    name: 'Rui Moreau',
    about: 'invited by a member',
  },
  friendWithFlights: {
    airline: FRIENDS.code,
    login: 'lena@friends.example',
    name: 'Lena Moreau',
    about: "invited, may book on a member's flight benefits",
    change: (member) => {
      // This entry in `tools` is what tells the member from the plain friend above, whose list is
      // empty.
      member.record.tools.push('ticketing_invited');
    },
  },
  // Ids follow the order, so new members join at the end.
  paysInEuros: norvane(
    '1013',
    'Elsa Brandt',
    'pays in euros, has credits, a cruise pin of her own and only an American Express',
    ({ record }) => {
      record.member.currency = 'EUR';
      record.pin = 'ELSA-4711';
    },
  ),
  unusablePhone: norvane('1014', 'Piet Halder', 'phone number does not exist: asked for one', withoutPhone),
  blockedEmail: norvane(
    '1015',
    'Dora Lyle',
    'e-mail address at a blocked domain: asked for one',
    atBlockedDomain,
  ),
  unreachable: norvane(
    '1016',
    'Vera Colm',
    'neither phone nor e-mail address: sent to the support',
    (member) => {
      // The two helpers touch different fields, phone and address, so their order does not matter.
      // The member thus belongs to both groups that the test of unusable contacts lists.
      withoutPhone(member);
      atBlockedDomain(member);
    },
  ),
  paysInPesos: {
    airline: 'y4',
    login: '6001',
    name: 'Nicolás Vega',
    about: 'pays in Mexican pesos, has hotel credits, watches 50 hotels',
    change: ({ record }) => {
      record.member.currency = 'MXN';
    },
  },
  testsFeatures: norvane(
    '1017',
    'Tessa Wynn',
    'in three tests of the hotels and two of the flights, has credits',
    (member) => {
      // Added to the features that the member already has, not put in their place.
      member.featureNames.push(
        'abtest_tti_streaming.on',
        'abtest_hotels_credits_toggle.toggle',
        'hotel_reviews_v3',
        'flight_load_predictions',
        'flight_load_predictions_v2',
        'abtest_trip_insurance_mandatory.true',
      );
    },
  ),
  onBusiness: norvane('1018', 'Bram Okafor', 'may travel on business, has no credits', (member) => {
    // Three things make up this case: the mark on the member itself, the entry in `tools` and the
    // personal details in the account.
    member.travelsOnBusiness = true;
    member.record.tools.push('cobus');
    Object.assign(member.record.account, { birthDate: '1987-05-21', gender: 'M' });
  }),
  noPhone: norvane('1019', 'Mila Roth', 'without a phone number, and not asked for one', (member) => {
    // Three empty parts, so the dividers are there but no digit is.
    member.record.account.homePhone = '||';
    // Empties the whole list, and with it `mfa`. The test of unusable contacts looks only at
    // members with that feature, so this one is not counted there in spite of the empty number.
    member.featureNames = [];
  }),
  paysInEurosByVisa: norvane('1020', 'Jonas Weil', 'pays in euros with a Visa, has credits', ({ record }) => {
    record.member.currency = 'EUR';
  }),
  livesAbroad: norvane(
    '1021',
    'Marta Sol',
    'lives in Portugal: no insurance, nothing over time; more credits than a room costs',
    ({ record: { member, account } }) => {
      // Country and country of residence stand in the member record and in the account, four
      // fields in all. They change together, or the member would live in two countries at once.
      member.country = member.countryOfResidence = 'PT';
      account.country = account.countryOfResidence = 'PT';
      Object.assign(account, { address: 'Rua da Rosa 8', city: 'Lisbon', state: 'Lisboa', zip: '1200-386' });
    },
  ),
  newAtTallis: {
    airline: 'tl',
    login: '7001',
    name: 'Ada Brisk',
    about: 'new: promotion cards, a room offer and a campaign on the home tab; gets cruise discounts',
  },
  newAtBelwick: {
    airline: 'bw',
    login: '8001',
    name: 'Ravi Thorne',
    about: "new: has reached a campaign's goal with others, and may play its game; rents cars in a widget",
  },
  retired: norvane('1022', 'Henrique Sá', 'retired, flies on a Retiree Pass', retire),
  retiredWithoutPass: norvane('1023', 'Matilde Sá', 'retired, the Retiree Pass is deactivated', retire),
  suspended: norvane('1024', 'Silas Wren', 'suspended: may look at flights, but not book them', (member) => {
    member.record.account.travelStatus = 'Suspended';
  }),
  ownAirlineInCrs: {
    airline: 'ua',
    login: '3002',
    name: 'Uma Strand',
    about: 'flies on the own airline, or on several others',
    change: mayChooseAirline,
  },
  othersInCrs: {
    airline: 'tl',
    login: '7002',
    name: 'Tove Lindahl',
    about: 'flies on several airlines, or on one of those that can’t be mixed',
    change: mayChooseAirline,
  },
  administersBusiness: norvane(
    '1025',
    'Cora Hale',
    'administers the company business of others',
    (member) => {
      // The same name goes into two lists, the tools of the record and the features of the member.
      member.record.tools.push('cobus_admin');
      member.featureNames.push('cobus_admin');
    },
  ),
  ofCargoAirline: {
    airline: '5y',
    login: '9001',
    name: 'Gil Mercer',
    about: 'of a cargo airline: lists for flights without the disclaimer',
  },
  turnedAway: norvane('1026', 'Ned Sorley', 'turned away by the Listing Tool'),
  takesFriends: norvane(
    '1027',
    'Selma Duarte',
    'flies with six buddies and other friends, who tell their nationality',
    (member) => {
      Object.assign(member.record.account, inBoston, { birthDate: '1986-09-14', gender: 'F' });
      member.featureNames.push('checkout_buddy_pass_nationality');
    },
  ),
  administersSelf: norvane('1028', 'Ruben Falk', 'administers the own company business', (member) => {
    // Unlike the administrator of others, this member also has the tool `cobus`, which the
    // business traveler has too.
    member.record.tools.push('cobus', 'cobus_admin');
    member.featureNames.push('cobus_admin');
  }),
  unnamed: norvane('1029', 'Yael Brun', 'has not told the name yet', ({ record: { member, account } }) => {
    // The names are emptied only after the member is built, so the email address is still the one
    // derived from the full name.
    member.first_name = member.last_name = account.firstName = account.lastName = '';
  }),
  nearGoal: {
    airline: 'ok',
    login: '9101',
    name: 'Nils Ferro',
    about: 'has joined a campaign that lacks two nights',
  },
  inBasicGroup: {
    airline: 'sy',
    login: '9201',
    name: 'Signe Holm',
    about: 'of a partner airline with a basic group of travelers',
  },
  longName: {
    airline: FRIENDS.code,
    login: 'sasha@friends.example',
    name: 'Александрина Рождественская/Преображенская',
    about: 'has a Russian name of 40 letters and a “/”, and invites with it',
  },
  nearly25: norvane(
    '1030',
    'Juno Farrow',
    'turns 25 tomorrow, so cars still cost more; the country on file is “USA”',
    ({ record: { member, account } }) => {
      // Worked out at the time of the call, so that the birthday is tomorrow whenever the members
      // are built. Built on 2030-06-10, it goes to 2030-06-11 and then back to 2005-06-11. A
      // member that is kept past midnight has its birthday that day.
      const birthDate = dayjs().add(1, 'day').subtract(25, 'years').format('YYYY-MM-DD');
      // Later arguments win in Object.assign, so these values replace the defaults. The country
      // has three letters here on purpose of the case, where the member living abroad has the two
      // letters `PT`.
      Object.assign(account, inBoston, { birthDate, gender: 'F', country: 'USA', countryOfResidence: 'USA' });
      member.country = member.countryOfResidence = 'USA';
    },
  ),
} satisfies Record<string, Sample>;

/**
 * Follows the table by itself: a new entry there is a new name here.
 */
export type SampleName = keyof typeof samples;

/** How to log in as a sample member. */
export interface Login {
  /** As the airline picker shows it; "100" for friends and family. */
  airline: string;
  username: string;
  password: string;
  name: string;
  email: string;
  about: string;
}

/**
 * `logins` needs this while the module loads, so it must stand above it. The helpers further up
 * may use it all the same, because they run only when `sampleMembers` is called.
 */
const airlines = new Airlines();
/**
 * The cast leaves out the case that nothing is found, so each sample must name an airline that
 * exists. Otherwise reading a field of the result throws.
 */
const airlineOf = (sample: Sample) => airlines.find(sample.airline) as Airline;
/**
 * NFD splits a letter from its accent, and the pattern then drops the accent: “Inês” becomes
 * “Ines”.
 */
const withoutAccents = (words: string) => words.normalize('NFD').replace(/\p{M}/gu, '');

/**
 * A login that is itself an address is used as it stands. Otherwise the name makes the address:
 * “Inês Moreau” gives `ines.moreau` at the airline's first email domain, or at `post.example` if
 * it has none. Only the first space turns into a dot, so a name should have just two words.
 */
function addressOf(sample: Sample): string {
  if (sample.login.includes('@')) return sample.login;
  const name = withoutAccents(sample.name).toLowerCase().replace(' ', '.');
  return `${name}@${airlineOf(sample).email_domains[0] ?? 'post.example'}`;
}

/**
 * Friends and family keep their code, others get the display name, since this is what the login
 * form is filled with. Object.fromEntries forgets the exact keys, and the cast brings them back.
 */
export const logins = Object.fromEntries(
  Object.entries<Sample>(samples).map(([key, sample]) => [
    key,
    {
      airline: sample.airline === FRIENDS.code ? FRIENDS.code : airlineOf(sample).display_name,
      username: sample.login,
      password: PASSWORD,
      name: sample.name,
      email: addressOf(sample),
      about: sample.about,
    },
  ]),
) as Record<SampleName, Login>;

/**
 * A function, not a constant, so that each call builds the members anew and dates that count from
 * today are fresh.
 */
export const sampleMembers = () =>
  Object.fromEntries(
    Object.entries<Sample>(samples).map(([key, sample], index) => {
      // Only the first two words are taken; a third would be lost.
      const [firstName, lastName] = sample.name.split(' ');
      // The place in the table gives both the id and the end of the phone number. The first sample
      // has id 1 and `1|617|5550101`, the ninth id 9 and `1|617|5550109`. The padding keeps the
      // last part at seven digits up to 99 samples.
      const member = newMember(index + 1, {
        airline: airlineOf(sample),
        employeeNumber: sample.login,
        firstName,
        lastName,
        email: addressOf(sample),
        phone: `1|617|55501${String(index + 1).padStart(2, '0')}`,
        password: PASSWORD,
      });
      // These defaults have to come before `change`, or they would undo what a sample sets, such
      // as its old password date.
      member.record.member.password_updated_at = moment(-30);
      member.record.account.signupDate = '2021-03-15';
      member.record.account.hireDate = '2016-05-02';
      sample.change?.(member);
      return [key, member];
    }),
  ) as Record<SampleName, Member>;
