import { FormArray, FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { _ } from '@ngx-translate/core';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { FlightSearchForm, Leg, SearchPassenger, SpecialPassenger, TripType } from './flight-search.model';

/** A row that was left half filled stands in a dialogue that may be closed: the search says so. */
const nameUnfinished: ValidatorFn = (rows) =>
  (rows as FormArray).controls.some(({ invalid }) => invalid)
    ? { errorMessageKey: _('flights.unfinished_passengers') }
    : null;

const control = <Value>(value: Value) => new FormControl(value, { nonNullable: true });

/** What the member enters. Its value is a `FlightSearchForm`. */
export const newSearchForm = () =>
  new FormGroup({
    type_of_trip: control<TripType>('OW'),
    reason_for_travel: control(''),
    transporting_airline: control<FlightSearchForm['transporting_airline']>(''),
    minimum_connection_time: control(''),
    only_nonstop_flights: control<'1' | '0'>('0'),
    only_online_flights: control(''),
    passengers: control<SearchPassenger[]>([]),
    special_passengers: new FormArray<SpecialPassengerRow>([], nameUnfinished),
    legs: control<Leg[] | null>(null),
    is_confirmed_discount: control(false),
    allotment_program: control(''),
    check_listing_disclaimer: control(false),
  });

export type SearchForm = ReturnType<typeof newSearchForm>;

const required = [Validators.required, CustomValidators.textNotOnlyBlankSpaces];

/**
 * A buddy or another passenger who is no eligible traveler. Rows of all kinds lie in one list. Whoever has come along
 * before keeps the name that the API knows: nobody could correct it.
 */
export function newSpecialPassenger(known: Partial<SpecialPassenger> = {}) {
  const name = (value = '', ...validators: ValidatorFn[]) =>
    new FormControl(value, {
      nonNullable: true,
      validators: known.passenger_id ? [] : [CustomValidators.textName, ...validators],
    });
  return new FormGroup({
    passenger_id: control(known.passenger_id ?? ''),
    first_name: name(known.first_name, ...required),
    middle_name: name(known.middle_name),
    last_name: name(known.last_name, ...required),
    relationshipId: new FormControl<number | string>(known.relationshipId ?? '', {
      nonNullable: true,
      validators: Validators.required,
    }),
    nationality: control(known.nationality ?? ''),
  });
}

export type SpecialPassengerRow = ReturnType<typeof newSpecialPassenger>;

/** Says at one part of the search what is wrong with it, until that part changes or the errors are cleared. */
export function nameError(form: SearchForm, part: keyof FlightSearchForm, errorMessageKey: string): void {
  const wrong = form.controls[part];
  wrong.setErrors({ errorMessageKey });
  wrong.markAllAsTouched();
}

/** Of the last attempt. What is still wrong with a passenger's name is found again. */
export function clearErrors(form: SearchForm): void {
  for (const part of Object.values(form.controls)) part.updateValueAndValidity();
}
