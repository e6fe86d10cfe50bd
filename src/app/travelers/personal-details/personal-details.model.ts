type Flags<Name extends string> = Partial<Record<Name, boolean>>;

/** The rows that a form of personal details shows. */
export interface PersonalDetailsConfig extends Flags<
  | 'displayFirstName'
  | 'displayMiddleName'
  | 'displayLastName'
  | 'displayGender'
  | 'displayBirthdate'
  | 'displayEmail'
  | 'displayDeleted'
  | 'displayKnownTravelerNumber'
  | 'displayFqtvNumber'
  | 'displayPhoneNumber'
  | 'displayHireDate'
  | 'displayEmployeeNumber'
  | 'displayEmployeeAirline'
  | 'displayTravelingToggle'
  | 'displayCountryOfResidence'
  | 'displayAddressComponent'
> {
  /** Stands above the rows as it is. */
  title?: string;
}

/** The rows that can only be read. */
export type PersonalDetailsDisabledConfig = Flags<
  | 'disabledFirstName'
  | 'disabledMiddleName'
  | 'disabledLastName'
  | 'disabledGender'
  | 'disabledBirthdate'
  | 'disabledEmail'
  | 'disabledDeleted'
  | 'disabledKnownTravelerNumber'
  | 'disabledFqtvNumber'
  | 'disabledPhoneNumber'
  | 'disabledHireDate'
  | 'disabledEmployeeNumber'
  | 'disabledTravelingToggle'
  | 'disabledCountryOfResidence'
  | 'disabledStreet'
  | 'disabledAptUnit'
  | 'disabledCity'
  | 'disabledState'
  | 'disabledZip'
  | 'disabledCountry'
>;

/** What must be filled in, shown or not. */
export type PersonalDetailsValidatorConfig = Flags<
  | 'requireFirstName'
  | 'requireMiddleName'
  | 'requireLastName'
  | 'requireGender'
  | 'requireBirthdate'
  | 'requireEmail'
  | 'requireDeleted'
  | 'requireKnownTravelerNumber'
  | 'requireFqtvNumber'
  | 'requirePhoneNumber'
  | 'requireHireDate'
  | 'requireEmployeeNumber'
  | 'requireEmployeeAirline'
  | 'requireTravelingToggle'
  | 'requireCountryOfResidence'
  | 'requireStreet'
  | 'requireAptUnit'
  | 'requireCity'
  | 'requireState'
  | 'requireZip'
  | 'requireCountry'
>;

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

/** A phone number as the API takes it. */
export interface PhoneElement {
  /** The calling code; null without a number. */
  country: string | null;
  /** Two letters. */
  country_alpha: string;
  area: string;
  number: string;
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
