import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { PromoCodeService } from '@app/account/registration/promo-code.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { mayBeDone, reasonOf } from '@app/core/http/failed-response';
import { escapeHtml, plainWords } from '@app/core/i18n/escape-html';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import { getCreditHistory, getCredits } from './credits.actions';

/** Turns a code into credits, one at a time, and tells how that has ended, wherever the member is by then. */
@Injectable({ providedIn: 'root' })
export class CodeRedemptionService {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly promoCodeService = inject(PromoCodeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  private readonly underWay = signal(false);

  readonly loading = this.underWay.asReadonly();

  /** `close` takes away the form, unless the code was refused, and can be mended there. */
  async redeem(code: string, close: () => Promise<unknown>): Promise<void> {
    if (!code || this.loading()) return;
    this.underWay.set(true);
    const end = await this.outcomes.ofCall(() => this.promoCodeService.redeemCreditsPromotionCode({ code }));
    this.underWay.set(false);
    if (!end) return;

    // Also after a refusal: the code may have been used a moment ago, in another window.
    this.store.dispatch(getCreditHistory());
    this.store.dispatch(getCredits());
    const { answer, failure } = end;
    const isUnknown = !!failure && mayBeDone(failure, 'message');
    if (!answer?.success && !isUnknown) {
      const reason = plainWords(failure?.error.message ?? reasonOf(failure?.error));
      return this.alertHelper.presentToast(
        reason || this.translate.instant(_('profile.hotel_credits.fail_redeem')),
      );
    }
    await close();
    if (isUnknown) return this.tellWhoKnows(code);
    const words = this.translate.instant(_('profile.hotel_credits.successful_redeem'));
    await this.alertHelper.presentToast(`${escapeHtml(code)} ${words}`);
  }

  /** Another try would only hear that the code is used. */
  private async tellWhoKnows(code: string): Promise<void> {
    const wantsToSee = await this.alertHelper.isSure({
      header: _('notice'),
      message: _('profile.hotel_credits.redemption_unknown'),
      no: _('close'),
      yes: _('profile.hotel_credits.transactions'),
      values: { code },
    });
    if (!wantsToSee) return;
    const history = import('./credit-history.component').then((m) => m.CreditHistoryComponent);
    await this.dialogues.open(history, { heading: _('profile.hotel_credits.credit_transactions') });
  }
}
