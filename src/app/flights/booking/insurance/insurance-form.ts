/*
 * Builds the reactive form behind the insurance dialogue: one group for the insured days, and two
 * records keyed by passenger id, one of ticks and one of personal details. The choice made so far
 * fills the days and ticks, and the values already entered for each passenger fill the details.
 */
import { FormControl, FormGroup, FormRecord, ValidatorFn, Validators } from '@angular/forms';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { CheckoutPassenger } from '../passengers/passenger-fields';
import { InsuranceChoice } from './insurance-section';

/**
 * Without a start value the control holds an empty text and is invalid until it is filled. Being
 * non-nullable, a reset brings back the start value and not null.
 */
const required = (value = '', ...rules: ValidatorFn[]) =>
  new FormControl(value, { nonNullable: true, validators: [Validators.required, ...rules] });

const detailsForm = ({ values: { email, birthDate, gender } }: CheckoutPassenger) =>
  new FormGroup({
    email: required(email, CustomValidators.email),
    birthDate: required(birthDate),
    gender: required(gender),
  });

/** What the insurer asks of a trip, and of each passenger by their id. */
export function insuranceForm(
  passengers: CheckoutPassenger[],
  { dateFrom, dateTo, insured }: InsuranceChoice,
) {
  const form = new FormGroup({
    days: new FormGroup({ dateFrom: required(dateFrom), dateTo: required(dateTo) }),
    insured: new FormRecord<FormControl<boolean>>({}),
    passengers: new FormRecord<ReturnType<typeof detailsForm>>({}),
  });
  for (const passenger of passengers) {
    // Insured ids are texts and includes() compares strictly: an id 7 would never match '7', and
    // that passenger would start unticked.
    const id = String(passenger.record.passengerId);
    form.controls.insured.addControl(id, new FormControl(insured.includes(id), { nonNullable: true }));
    form.controls.passengers.addControl(id, detailsForm(passenger));
  }
  return form;
}

export type InsuranceForm = ReturnType<typeof insuranceForm>;
