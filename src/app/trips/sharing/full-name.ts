import { AbstractControl } from '@angular/forms';
import { _ } from '@ngx-translate/core';

/** Two words or more, of plain letters; hyphens and apostrophes stand within a word. */
const FULL_NAME = /^[a-z]+(?:[-']+[a-z]+)*(?:\s[a-z]+(?:[-']+[a-z]+)*)+$/i;

/** Phones set a blank behind a word that they suggest, and curve the apostrophe. */
export const plainName = (typed: string) => typed.trim().replaceAll('’', "'");

export function fullNameRule({ value }: AbstractControl<string>) {
  const name = plainName(value);
  if (FULL_NAME.test(name)) return null;
  const isPlain = /^[a-z\s'-]*$/i.test(name);
  return {
    errorMessageKey: isPlain
      ? _('share_itinerary.full_name_required')
      : _('share_itinerary.full_name_in_plain_letters'),
  };
}
