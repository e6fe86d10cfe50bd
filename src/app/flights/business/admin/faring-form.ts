import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { CobusAuthorizationSettings, Faring } from './cobus-admin.model';

function firstCharge(fare: CobusAuthorizationSettings['fare']): Faring['serviceCharge'] {
  if (!fare) return '';
  return fare.selected === 'N' ? 'N' : 'Y';
}

/**
 * Who pays for what: as the company has it, or as it was chosen. What the company has locked counts as complete, so ask
 * whether the form is `invalid`, and read its raw value.
 */
export function newFaringForm(config: CobusAuthorizationSettings, chosen?: Faring) {
  const { fareAmount, fare, taxes, innerOrder } = config;
  const control = <Value>(value: Value, isLocked = false, validators: ValidatorFn[] = []) =>
    new FormControl({ value, disabled: isLocked }, { nonNullable: true, validators });
  return new FormGroup({
    fareAmount: control(chosen?.fareAmount ?? (fareAmount?.selected || '0.00'), fareAmount?.disabled, [
      CustomValidators.text,
    ]),
    serviceCharge: control(chosen?.serviceCharge ?? firstCharge(fare), fare?.disabled, [Validators.required]),
    taxes: control(chosen?.taxes ?? !!taxes?.selected, taxes?.disabled),
    innerOrder: control(
      chosen?.innerOrder ?? '',
      innerOrder?.disabled,
      innerOrder?.show ? [Validators.required, CustomValidators.text] : [],
    ),
  });
}
