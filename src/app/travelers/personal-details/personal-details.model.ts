import { PhoneElement } from '@app/core/phone-numbers/stored-phone';

type Flags<Name extends string> = Partial<Record<Name, boolean>>;

/** The rows of a form of personal details, as their flags name them. */
export type DetailsRow =
  | 'FirstName'
  | 'MiddleName'
  | 'LastName'
  | 'Gender'
  | 'Birthdate'
  | 'Email'
  | 'Deleted'
  | 'KnownTravelerNumber'
  | 'FqtvNumber'
  | 'PhoneNumber'
  | 'HireDate'
  | 'EmployeeNumber'
  | 'EmployeeAirline'
  | 'TravelingToggle'
  | 'CountryOfResidence';
export type AddressRow = 'Street' | 'AptUnit' | 'City' | 'State' | 'Zip' | 'Country';

/** The rows that a form shows. */
export interface PersonalDetailsConfig extends Flags<`display${DetailsRow | 'AddressComponent'}`> {
  /** Stands above the rows as it is. */
  title?: string;
}

/** The rows that can only be read. */
export type PersonalDetailsDisabledConfig = Flags<`disabled${DetailsRow | AddressRow}`>;

/** What must be filled in, shown or not. */
export type PersonalDetailsValidatorConfig = Flags<`require${DetailsRow | AddressRow}`>;

/** What the rows begin with. */
export interface PersonalDetailsFormValues {
  employeeNumber?: string;
  /** The calling code of the phone, such as "1". */
  countryCode?: string;
  mobileCountryCode?: string;
  email?: string;
  firstName?: string;
  lastName?: string;
  middleName?: string;
  /** The digits after the calling code. */
  phoneNumber?: string;
  birthdate?: string;
  hireDate?: string;
  gender?: string;
  address?: Partial<Record<'street' | 'country' | 'city' | 'zip' | 'state' | 'aptUnit', string>>;
  countryOfResidence?: string;
  traveling?: boolean | string;
  deleted?: string;
  knownTravelerNumber?: string;
  fqtvNumber?: string;
  employeeAirline?: string;
}

/** The details of a person. It is also the body of the member's profile update. */
export interface PersonalDetailsValue {
  employeeNumber: string;
  countryCode: string;
  mobileCountryCode: string;
  /** An invited traveler's stays out. */
  personalEmail?: string;
  firstName: string;
  lastName: string;
  middleName: string;
  homePhone: PhoneElement;
  /** YYYY-MM-DD, or empty. */
  birthDate: string;
  /** Null when the member's own has been emptied. */
  hireDate: string | null;
  gender: string;
  street: string;
  /** The same as `street`. */
  address: string;
  country: string;
  countryOfResidence: string;
  city: string;
  zip: string;
  state: string;
  aptUnit: string;
  traveling: boolean | string;
  deleted: string;
  knownTravelerNumber: string;
  fqtvNumber: string;
  employeeAirline: string;
}

/** An airline whose employees can be listed. */
export interface EmployeeAirline {
  key: string;
  value: string;
}

/** What a form asks one person. What is left out is off, or empty. */
export interface PersonalDetailsRequest {
  config: PersonalDetailsConfig;
  disabledInputConfig?: PersonalDetailsDisabledConfig;
  validatorConfig?: PersonalDetailsValidatorConfig;
  formValues?: PersonalDetailsFormValues;
}
