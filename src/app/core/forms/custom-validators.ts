import { ValidatorFn } from '@angular/forms';
import { PhoneNumberHelper } from '@app/core/phone-numbers/phone-number.helper';
import { Country } from '@app/core/store/shared/countries/country.model';
import { FormValidators } from './form-validators';

const phoneNumberHelper = new PhoneNumberHelper();

/**
 * The app's form rules beyond those of the framework. It brings the phone-number parser along: a form without a
 * phone field uses `FormValidators`.
 */
export class CustomValidators extends FormValidators {
  /** `countryCode` (two letters) is where a number without "+" is dialled; without it every number is accepted. */
  static validPhone(countryCode: string): ValidatorFn {
    return ({ value }) =>
      !value || !countryCode || phoneNumberHelper.isValid(String(value), { countryCode })
        ? null
        : { valid: false };
  }

  /** Takes the country from the sibling control `countryCode`, which holds a dialling code. */
  static strictValidation(countries: Country[]): ValidatorFn {
    return ({ value, parent }) => {
      if (!value || typeof value !== 'string') return null;
      const dialled = parseInt(parent?.get('countryCode')?.value, 10);
      const country = countries.find(({ phone }) => phone === dialled);
      return phoneNumberHelper.isValid(value, { countryCode: country?.code }) ? null : { valid: false };
    };
  }
}
