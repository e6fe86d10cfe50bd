import { _, TranslateService } from '@ngx-translate/core';
import { ApiError, reasonOf } from '@app/core/http/failed-response';

/** The API has no code for it, and may go on after the first sentence. */
export function isEmailTaken(refusal?: { error?: string } | null): boolean {
  return refusal?.error?.split('.')[0] === 'The email has already been registered';
}

/** Why the API has not saved a profile, if there are words for it. It may also name a text. */
export function refusalOf(
  translate: TranslateService,
  error: (ApiError & { error?: string }) | null,
): string | undefined {
  const reason = isEmailTaken(error) ? _('duplicate_email.paragraph_1') : error?.error || reasonOf(error);
  return reason && translate.instant(reason);
}
