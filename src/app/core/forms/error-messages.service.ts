/*
 * Turns the errors of form controls into translated texts. A validator's error key is looked up in
 * a table of translation keys, and the key found there goes on to the translation with the
 * parameters. A caller that already has a translation key skips the table and calls
 * getErrorMessage itself.
 */
import { inject, Injectable } from '@angular/core';
import { _, InterpolationParameters, TranslateService } from '@ngx-translate/core';

/** What each validation error says. Texts that begin with a small letter go on after the field's label. */
const messages: Record<string, string> = {
  email: _('validation_errors.email_format'),
  required: _('validation_errors.required'),
  textName: _('validation_errors.text_name_format'),
  textHasBlankSpaces: _('validation_errors.has_blank_spaces'),
  duplicateTraveler: _('validation_errors.duplicate_traveler'),
  invalidPassengerName: _('validation_errors.only_latin_letters'),
  textAndNumbers: _('validation_errors.only_letters_and_numbers'),
  number: _('validation_errors.only_numbers'),
  minDigitsLength: _('validation_errors.min_digits_length'),
  maxlength: _('validation_errors.max_length'),
  sameDates: _('validation_errors.same_dates'),
  dateRangeInvalid: _('hotel_search.errors.date_range'),
  textAndHyphen: _('validation_errors.text_and_hyphen'),
  password: _('validation_errors.invalid_password_format'),
  block_domain: _('validation_errors.block_domain'),
  emailContainsSpaces: _('validation_errors.has_blank_spaces'),
  invalidDomain: _('validation_errors.email_domain'),
  textIsOnlyBlankSpaces: _('validation_errors.text_is_only_blank_spaces'),
};

@Injectable({ providedIn: 'root' })
export class ErrorMessagesService {
  private readonly translate = inject(TranslateService);

  getValidatorErrorMessage(errorKey: string, params?: InterpolationParameters): string {
    // The default text takes no parameters, so those of an unknown error are dropped.
    return errorKey in messages
      ? this.getErrorMessage(messages[errorKey], params)
      : this.getErrorMessage(_('validation_errors.default'));
  }

  /**
   * The answer comes at once, from the texts loaded by then; a key without a text comes back
   * unchanged. Parameters fill the gaps in the text: requiredLength 30 gives "must be at most 30
   * characters long".
   */
  getErrorMessage(translationKey: string, params?: InterpolationParameters): string {
    return this.translate.instant(translationKey, params);
  }
}
