import { FRIENDS, type Airline } from '../core/airlines.ts';
import { day, moment } from '../core/days.ts';
import { emptyPassport } from './passport.ts';

export interface Member {
  password: string;
  /** What a login answers, beside the session's own fields. */
  record: ReturnType<typeof memberRecord>;
  featureNames: string[];
  inactive: boolean;
  /** The airline pays for business trips to hotels. */
  travelsOnBusiness: boolean;
  /** Too many wrong codes lock the account until this time. */
  lockedUntil: number;
  /** Of the mail that asks to confirm the address. */
  confirmationToken?: string;
}

export interface Person {
  airline: Airline;
  employeeNumber: string;
  firstName?: string;
  lastName?: string;
  email: string;
  /** "1|305|5550100" */
  phone?: string;
  password: string;
}

/** Every id has a range of its own, so that a mix-up shows. */
function memberRecord(number: number, person: Person) {
  const { airline, employeeNumber, firstName = '', lastName = '', email, phone = '||' } = person;
  const code = airline.code.toUpperCase();
  return {
    tools: code === FRIENDS.code ? [] : ['ticketing', 'listing', 'check_loads'],
    first_time_login: false,
    is_new_device: false,
    call_center_admin: false,
    cobus_authorization: false,
    generic_user: false,
    is_admin: false,
    is_partner: airline.partner,
    total_spent: 0,
    pin: '',
    member: {
      id: 1000 + number,
      orvo_user_id: 2000 + number,
      member_id: 3000 + number,
      organization_id: airline.id,
      first_name: firstName,
      last_name: lastName,
      email,
      employee_number: employeeNumber,
      airline_code: code,
      lang: 'en',
      currency: 'USD',
      confirmed: true,
      mfa_skipped: null as string | null,
      mfaEmail: 1,
      password_updated_at: moment(0),
      profile_image_url: null as string | null,
      affiliation: '',
      // Tallis Air has agreed on discounts for its staff.
      cruise_discount_airline: code === 'TL',
      country: 'US',
      countryOfResidence: 'US',
      fraudStatus: '',
      restricted: false,
    },
    account: {
      id: 4000 + number,
      idMembers: 5000 + number,
      organizationId: airline.id,
      airlineCode: code,
      employeeNumber,
      firstName,
      middleName: '',
      lastName,
      personalEmail: email,
      homePhone: phone,
      mfaEmail: 1,
      restricted: false,
      iafDisabled: 0,
      signupDate: day(0),
      birthDate: '',
      gender: '',
      address: '',
      aptUnit: '',
      city: '',
      state: '',
      zip: '',
      country: 'US',
      countryOfResidence: 'US',
      deleted: false,
      hireDate: '',
      seniorityDate: '',
      employmentType: 'A',
      employmentStatus: 'F',
      travelStatus: 'Active',
      worksInAirline: code,
      departmentName: '',
      jobTitleDesc: '',
      boardingPriority: '',
      costCenterCode: '',
      image: '',
      knownTravelerNumber: '',
      fqtvNumber: '',
      ...emptyPassport(),
    },
  };
}

export const newMember = (number: number, person: Person): Member => ({
  password: person.password,
  record: memberRecord(number, person),
  featureNames: ['mfa', 'login_&_security', 'flight_loads_marketplace'],
  inactive: false,
  travelsOnBusiness: false,
  lockedUntil: 0,
});

/** Whoever has just registered has no name yet. */
export const nameOf = ({ record: { member } }: Member) =>
  `${member.first_name} ${member.last_name}`.trim() || member.email;
