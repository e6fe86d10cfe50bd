/*
 * Turns an account and the field configuration into the inputs of the personal details form: what
 * shows, what is locked, what is required and the starting values. `rows` ties the form's row
 * names to profile fields, and `requestOf` walks that table once for each kind of flag.
 */
import { FieldConfig, ProfileFieldConfig } from '@app/account/member/profile.model';
import { getCountryCode, getLocalPhoneNumber } from '@app/core/phone-numbers/stored-phone';
import { Account } from '@app/core/store/auth/session.model';
import {
  AddressRow,
  DetailsRow,
  PersonalDetailsRequest,
} from '@app/travelers/personal-details/personal-details.model';

/** Which of the profile's fields each row of the form shows. */
const rows: Partial<Record<DetailsRow | AddressRow, string>> = {
  FirstName: 'firstName',
  MiddleName: 'middleName',
  LastName: 'lastName',
  Gender: 'gender',
  Birthdate: 'birthDate',
  Email: 'personalEmail',
  Deleted: 'deleted',
  KnownTravelerNumber: 'knownTravelerNumber',
  FqtvNumber: 'fqtvNumber',
  PhoneNumber: 'homePhone',
  EmployeeNumber: 'employeeNumber',
  CountryOfResidence: 'countryOfResidence',
  Street: 'address',
  AptUnit: 'aptUnit',
  City: 'city',
  State: 'state',
  Zip: 'zip',
  Country: 'country',
};

/** The form for an account, as the API wants each of its fields handled. */
export function requestOf(account: Account, config: ProfileFieldConfig): PersonalDetailsRequest {
  // Gives one boolean for each entry of `rows`, keyed by prefix plus row: a `lastName` config with
  // `show: true` yields `displayLastName: true`. A field missing from `config` gives false under
  // every prefix, so deleting its key hides the row.
  const flags = (prefix: string, read: (field: FieldConfig) => boolean) =>
    Object.fromEntries(
      Object.entries(rows).map(([row, name]) => [prefix + row, !!config[name] && read(config[name])]),
    );
  const { personalEmail, birthDate, homePhone, address, aptUnit, city, state, zip, country, restricted } =
    account;
  // The spread of the account has to come first, because the nested `address` replaces the
  // account's plain street text of the same name.
  return {
    config: {
      ...flags('display', ({ show }) => show),
      displayAddressComponent: config['address']?.show,
    },
    // A restricted member can't save anything.
    disabledInputConfig: flags('disabled', ({ enabled }) => !enabled || !!restricted),
    validatorConfig: flags('require', ({ required }) => required),
    formValues: {
      ...account,
      email: personalEmail,
      birthdate: birthDate,
      countryCode: getCountryCode(homePhone) || '1',
      phoneNumber: getLocalPhoneNumber(homePhone),
      deleted: String(account.deleted ?? ''),
      address: { street: address, aptUnit, city, state, zip, country },
    },
  };
}
