/** Members and their travelers have the same ten. */
export const passportFields = [
  'passportFirstName',
  'passportMiddleName',
  'passportLastName',
  'passportNumber',
  'passportNumberDomestic',
  'passportNationality',
  'passportCountryBirth',
  'passportIssuanceCountry',
  'passportIssuanceDate',
  'passportExpirationDate',
] as const;

/**
 * Derived from the list, so a name added there becomes a required key here.
 */
export type Passport = Record<(typeof passportFields)[number], string>;

/**
 * Gives a new object on every call; the cast restores the key names that `Object.fromEntries`
 * loses.
 */
export const emptyPassport = () =>
  Object.fromEntries(passportFields.map((name) => [name, ''])) as unknown as Passport;
