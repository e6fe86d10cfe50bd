import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { ApiError, FailedResponse, mayBeDone } from '@app/core/http/failed-response';
import { plainWords } from '@app/core/i18n/escape-html';

/** A failed request, or only what the API has answered. */
type Failure = ApiError | FailedResponse | null | undefined;

/** English texts that are their own keys. */
const ownKeys = ['and', 'more', 'of', 'or'];

/**
 * The reason of a failure where the API gives it in many forms, as for flights and cars. Where there is none,
 * `AlertHelper.tellFailure` has general words:
 *
 *     alertHelper.tellFailure(messageErrorHandler.handleErrorMessage(error?.error, error))
 */
@Injectable({ providedIn: 'root' })
export class MessageErrorHandler {
  private readonly translate = inject(TranslateService);

  /** Whatever else is said, a lost network or session explains it. */
  checkConnectivityError(failure: Failure): string | undefined {
    const { internet_error, session_invalid, status }: ApiError = { ...failure };
    if (internet_error) return internet_error;
    if (session_invalid) return String(session_invalid);
    return status === 0 ? this.translate.instant(_('network_connection_api_failure')) : undefined;
  }

  /** `message` is what the API says, in whatever form. */
  handleErrorMessage(message: unknown, failure: Failure): string | undefined {
    return this.checkConnectivityError(failure) ?? (typeof message === 'string' ? message : undefined);
  }

  /** The same for a request whose reason the API gives as `error`, or as `messageDescription` in it. */
  reasonOf({ status, error }: FailedResponse): string | undefined {
    return this.handleErrorMessage(error?.error?.messageDescription ?? error?.error, { status, ...error });
  }

  /** The same for one whose reason comes in the API's usual words. */
  descriptionOf({ status, error }: FailedResponse): string | undefined {
    return this.handleErrorMessage(error?.error_description, { status, ...error });
  }

  /** The same for one that changes something: without an answer nobody knows whether it did. */
  reasonOfChange(failure: FailedResponse): string | undefined {
    return mayBeDone(failure) ? this.translate.instant(_('network_outcome_unknown')) : this.reasonOf(failure);
  }

  /** What a page shows in place of the answer: a text with markup, or its key. */
  shownReasonOf(
    failure: FailedResponse | undefined,
    unknown: string = _('generic_error'),
  ): string | undefined {
    return failure && (plainWords(this.reasonOf(failure)) || unknown);
  }

  shownDescriptionOf(failure: FailedResponse | undefined): string | undefined {
    return failure && (plainWords(this.descriptionOf(failure)) || _('generic_error'));
  }

  /** The API names a text. It may be one that the app doesn't have. */
  handleTranslation(key: string, failure: Failure): string | undefined {
    const text: string = this.translate.instant(key);
    const isKnown = text !== key || ownKeys.includes(text);
    return this.checkConnectivityError(failure) ?? (isKnown ? text : undefined);
  }
}
