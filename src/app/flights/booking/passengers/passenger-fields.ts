import { AbstractControl, FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import { PassengerRecord } from '../booking-page.model';

export type FieldName =
  | 'gender'
  | 'birthDate'
  | 'middleName'
  | 'nationality'
  | 'passportFirstName'
  | 'passportMiddleName'
  | 'passportLastName'
  | 'passportBirthCountryCode'
  | 'passportIssuanceDate'
  | 'domesticPassportNumber'
  | 'internationalPassportNumber'
  | 'passportExpiryDate'
  | 'passportCountryCode'
  | 'passportIssuanceCountryCode'
  | 'ticketType'
  | 'ticketNumber'
  // Of a listing request. The last three belong to a contact for emergencies.
  | 'birthPlace'
  | 'birthState'
  | 'birthCity'
  | 'citizenship'
  | 'residenceCountry'
  | 'passportNumber'
  | 'passportExpirationDate'
  | 'passportIssuanceCountry'
  | 'address'
  | 'city'
  | 'zip'
  | 'contactCountry'
  | 'stateContact'
  | 'emergencyContactFname'
  | 'emergencyContactLname'
  | 'emergencyContactPhone';

/** What an airline has to know of somebody. */
export interface PassengerField {
  /** What is known already. */
  start?: string;
  rules?: ValidatorFn[];
  isLocked?: boolean;
  /** A date that can be taken away again. */
  isClearable?: boolean;
}
export type PassengerFields = Partial<Record<FieldName, PassengerField>>;

/** What is known, or was entered. */
export type PassengerValues = Partial<Record<FieldName | 'email', string>>;

/** Somebody who travels, with what is asked of them. */
export interface CheckoutPassenger<Record extends PassengerRecord = PassengerRecord> {
  record: Record;
  fields: PassengerFields;
  values: PassengerValues;
}

export type PassengerForm = FormGroup<Partial<Record<FieldName, FormControl<string>>>>;

/** For a dialogue, and for the question whether anything is missing. */
export function passengerForm({ fields, values }: CheckoutPassenger): PassengerForm {
  const controls = Object.entries(fields).map(([name, { rules, isLocked }]) => {
    const state = { value: values[name as FieldName] ?? '', disabled: !!isLocked };
    return [name, new FormControl(state, { nonNullable: true, validators: rules })];
  });
  return new FormGroup(Object.fromEntries(controls));
}

/** Whoever has nothing to fill in is complete. */
export const isComplete = (form: AbstractControl) => !form.invalid;
