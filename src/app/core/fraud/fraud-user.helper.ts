/*
 * Tells from the store whether the member's account is restricted for fraud, and supplies the
 * texts and the code that go with it.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { selectIsFraudRestricted } from '@app/core/store/auth/auth.selectors';

/** What a member hears whose account is restricted for fraud. */
@Injectable({ providedIn: 'root' })
export class FraudUserHelper {
  private readonly translate = inject(TranslateService);
  private readonly isFraudRestricted = inject(Store).selectSignal(selectIsFraudRestricted);

  readonly FRAUD_STATUS = { GENERIC_ERROR: '572' };

  isFraudUser(): boolean {
    // Whatever is falsy in the store counts as not restricted.
    return !!this.isFraudRestricted();
  }

  /**
   * Translated at the moment of the call, so a text kept by the caller does not follow a later
   * change of language. A full stop is put between the two parts, none after the second.
   */
  getFlightUserFraudMessage(): string {
    const [flights, support] = [_('fraud_user.able_to_book_flights'), _('fraud_user.please_contact_us')];
    return `${this.translate.instant(flights)}. ${this.translate.instant(support)}`;
  }

  getFraudStatusError(): string {
    return this.FRAUD_STATUS.GENERIC_ERROR;
  }
}
