import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { nightsBetween, StayDays } from '@app/core/dates/day';
import { getLocalPhoneNumber } from '@app/core/phone-numbers/stored-phone';

interface Traveler {
  firstName: string;
  lastName: string;
  dateOfBirth: string;
}

/**
 * The app's form rules beyond those of the framework; `orvo-phone-field` brings its own. The errors' keys choose the
 * message: see `ErrorMessagesService`.
 */
export class CustomValidators {
  static readonly notOnlyBlankSpace = accept(/\S/, 'valid', false);
  static readonly specialChars = accept(/^[^А-яЁё]*$/, 'valid', false);
  static readonly number = accept(/^\d*$/, 'number');
  static readonly text = accept(/^[a-z\d .]*$/i, 'textAndNumbers');
  static readonly textName = accept(/^[a-z .]*$/i, 'textName');
  static readonly textWithoutBlankSpaces = accept(/^\S*$/, 'textHasBlankSpaces');
  static readonly textNotOnlyBlankSpaces = accept(/\S/, 'textIsOnlyBlankSpaces');
  static readonly passportName = accept(/^[a-z ]*$/i, 'invalidPassengerName', true);
  static readonly textAndHyphen = accept(/^[a-z\d-]*$/i, 'textAndHyphen');
  static readonly passengerName = accept(/^[a-z ]{0,20}$/i, 'invalidPassengerName', true);
  static readonly address = accept(/^[a-z\d .,/-]*$/i, 'invalidAddress', true);
  static readonly alphanumeric = accept(/^[A-Z\d]*$/, 'invalidAlphanumeric', true);

  /** At least 8 characters with a small letter, a capital, a digit and one of the ASCII marks but the backslash. */
  static readonly password = accept(
    /^$|^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)(?=.*[!-/:-@[\]-`{-~])[a-zA-Z\d!-/:-@[\]-`{-~]{8,}$/,
    'password',
  );

  /** What is on file may break the rule: members cannot help their names. */
  static onceEdited(rule: ValidatorFn, onFile: unknown): ValidatorFn {
    return (control) => (control.value === onFile ? null : rule(control));
  }

  /** For the stored form, in which an empty field may still name a country. */
  static phoneRequired({ value }: AbstractControl): ValidationErrors | null {
    return getLocalPhoneNumber(value) ? null : { required: true };
  }

  static email(control: AbstractControl): ValidationErrors | null {
    const email = textOf(control);
    if (!email) return null;
    if (email.includes(' ')) return { emailContainsSpaces: true };
    if (!email.includes('@')) return { invalidEmailFormat: true };
    const address = /^[\w-]+(\.[\w+-]+)*@(\[\d{1,3}(\.\d{1,3}){3}\]|([a-z\d-]+\.)+[a-z]{2,})$/i;
    return address.test(email) ? null : { valid: false };
  }

  static emailDomain(domains: string[] | null | undefined): ValidatorFn {
    return (control) => {
      const typed = textOf(control).toLowerCase();
      const isKnown = !domains?.length || domains.some((domain) => typed.includes(domain.toLowerCase()));
      return isKnown ? null : { invalidDomain: true };
    };
  }

  static checkBlockedDomains(domains: string[] | null | undefined): ValidatorFn {
    return (control) => {
      const typed = textOf(control).split('@')[1]?.toLowerCase();
      const blocked = domains?.find((domain) => domain.toLowerCase() === typed);
      return blocked === undefined ? null : { block_domain: true, isBlockedDomain: blocked };
    };
  }

  static sameEmail(email: string): ValidatorFn {
    return (control) => (textOf(control) === email ? { sameEmail: true } : null);
  }

  /** Counts characters, not only digits. */
  static minDigitsLength(minimum: number): ValidatorFn {
    return (control) => {
      const { length } = textOf(control);
      return length > 0 && length < minimum
        ? { minDigitsLength: { valid: false, minDigitsLength: minimum } }
        : null;
    };
  }

  static checkPasswordConfirmed(control: AbstractControl): ValidationErrors | null {
    return sameAs('password', control);
  }

  static duplicatePassword(control: AbstractControl): ValidationErrors | null {
    return sameAs('newPassword', control);
  }

  static checkSameDates({ value }: AbstractControl<StayDays>): ValidationErrors | null {
    return value.checkinIso === value.checkoutIso ? { sameDates: true } : null;
  }

  /** A hotel takes no booking of more than 28 nights. */
  static checkHotelBookingDateRange({ value }: AbstractControl<StayDays>): ValidationErrors | null {
    return nightsBetween(value.checkinIso, value.checkoutIso) > 28 ? { dateRangeInvalid: true } : null;
  }

  static birthdateRequiredValidator(control: AbstractControl): ValidationErrors | null {
    return Number.isNaN(Date.parse(textOf(control))) ? { required: true } : null;
  }

  /**
   * Refuses a traveler who is in the list already. Set on `firstName`, `dateOfBirth` and `lastName`, each with
   * its own switch on; all three are marked together, since only together they name someone.
   */
  static validTraveler(
    travelers: Traveler[],
    isFirstName: boolean,
    isDateOfBirth: boolean,
    isLastName: boolean,
  ): ValidatorFn {
    const others = [
      !isFirstName && 'firstName',
      !isDateOfBirth && 'dateOfBirth',
      !isLastName && 'lastName',
    ].filter((name) => name !== false);

    return (control) => {
      if (!control.value && travelers.length > 1) return null;

      const typed = formValue(control);
      const isListed = travelers.some(
        (traveler) =>
          fullName(traveler) === fullName(typed) &&
          // The picker adds a time.
          traveler.dateOfBirth === String(typed?.['dateOfBirth']).slice(0, 10),
      );

      if (isListed) control.markAsTouched();
      for (const other of others.map((name) => control.parent?.get(name))) {
        if (isListed) {
          other?.markAsTouched();
          other?.setErrors({ duplicateTraveler: true });
        } else if (other?.hasError('duplicateTraveler')) {
          // Only this mark goes: a last name that is still missing stays required.
          other.setErrors(null);
        }
      }
      return isListed ? { duplicateTraveler: true } : null;
    };
  }
}

function accept(pattern: RegExp, errorKey: string, error: unknown = { valid: false }): ValidatorFn {
  return (control) => (pattern.test(textOf(control)) ? null : { [errorKey]: error });
}

function textOf(control: AbstractControl): string {
  return String(control.value ?? '');
}

/** Not `root.value`: while a form is filled in one go, that still holds what was there before. */
function formValue(control: AbstractControl): Record<string, unknown> | undefined {
  return control.root.getRawValue();
}

function sameAs(name: string, control: AbstractControl): ValidationErrors | null {
  const form = formValue(control);
  return !form || String(form[name] ?? '') === textOf(control) ? null : { mismatchedPassword: true };
}

function fullName(traveler: Partial<Traveler> | undefined): string {
  return `${traveler?.firstName} ${traveler?.lastName}`.toLowerCase();
}
