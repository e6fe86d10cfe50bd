import { computed, inject, Injectable, InjectionToken, signal } from '@angular/core';
import { Params, Router } from '@angular/router';
import { Action, ActionCreator } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { FailedResponse, isRefusal, reasonOf, wasNotSent } from '@app/core/http/failed-response';
import { escapeHtml } from '@app/core/i18n/escape-html';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnyCreator } from '@app/core/store/any-creator';
import { OutcomeService } from '@app/core/store/outcome.service';

/** Where the member sees what they have bought. */
export interface BoughtPage {
  page: string;
  params: Params;
  /** The same in a line, for whoever doesn't get to see the page. */
  news: string;
}

/** What costs money: an action of the store, and its two answers. */
export interface Purchase<Success extends AnyCreator> {
  request: Action;
  success: Success;
  failure: ActionCreator<string, (failed: FailedResponse) => Action & FailedResponse>;
  /** The fields with which the API refuses this request: an answer without any of them is not its own. */
  refusedBy: string[];
  /** What the member buys. It heads what they read of it on another page. */
  name?: string;
  leadsTo?: (answer: ReturnType<Success>) => BoughtPage;
  /** A translation key: what to do when nobody knows whether it was bought. */
  ifUnknown?: string;
}

export type PurchaseEnd<Success extends AnyCreator> =
  | { how: 'made'; answer: ReturnType<Success> }
  | { how: 'refused' | 'not sent' | 'unknown'; failed: FailedResponse };

/** One purchase at a time in the whole app: whoever has left its checkout may have come to another one. */
const IS_PAYING = new InjectionToken('A purchase is under way', {
  providedIn: 'root',
  factory: () => signal(false),
});

/** A page that takes longer may never come. */
const PATIENCE = 10_000;
/** Whoever leaves a page sooner has not read it. */
const GLANCE = 1500;

const pause = (time: number) => new Promise<void>((end) => setTimeout(end, time));

/**
 * What every checkout does in the same way: it lets the member wait, pays once, knows whether they are still there, and
 * tells them of the end wherever they are. Each checkout page provides its own.
 */
@Injectable()
export class CheckoutService {
  private readonly router = inject(Router);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  private readonly isShown = isPageShown();
  private readonly address = this.destination();
  private readonly isAsking = signal(false);
  private readonly isPaying = inject(IS_PAYING);
  private isBusy = false;
  private purchase?: string;

  /** The loading overlay covers the page. Whoever has left it is free. */
  readonly isWaiting = computed(() => this.isShown() && (this.isAsking() || this.isPaying()));

  constructor() {
    loadingWhile(this.isWaiting);
  }

  /** Whether the member is elsewhere, or on the way. */
  isLeft(): boolean {
    return !this.isShown() || this.destination() !== this.address;
  }

  /** Lets the member wait for an answer without which they can't go on. */
  async waitFor<Answer>(answer: Promise<Answer>): Promise<Answer> {
    this.isAsking.set(true);
    return answer.finally(() => this.isAsking.set(false));
  }

  /** All that a tap on the last button leads to. Until it has ended, further taps do nothing. */
  async submit(steps: () => Promise<unknown>): Promise<void> {
    if (this.isBusy || this.isWaiting()) return;
    this.isBusy = true;
    try {
      await steps();
    } finally {
      this.isBusy = false;
    }
  }

  /**
   * Buys, and leads to what has been bought. Only a refusal is left to the caller: all else the member has been told.
   * Without an end another purchase is under way, or the session is over.
   */
  async pay<Success extends AnyCreator>(
    purchase: Purchase<Success>,
  ): Promise<PurchaseEnd<Success> | undefined> {
    if (this.isPaying()) return undefined;
    this.isPaying.set(true);
    this.purchase = purchase.name;
    const end = await this.send(purchase).finally(() => this.isPaying.set(false));
    if (end?.how === 'not sent') await this.tellFailure(reasonOf(end.failed.error));
    if (end?.how === 'unknown')
      await this.tellFailure(this.translate.instant(purchase.ifUnknown ?? _('network_outcome_unknown')));
    return end;
  }

  /** Elsewhere nobody would know what has failed without its name. */
  async tellFailure(reason?: string): Promise<void> {
    const header = this.isLeft() && this.purchase;
    const buttons = [this.translate.instant('okay')];
    await this.alertHelper.tellFailure(reason, { buttons, ...(header && { header }) });
  }

  private async send<Success extends AnyCreator>({
    request,
    success,
    failure,
    refusedBy,
    leadsTo,
  }: Purchase<Success>): Promise<PurchaseEnd<Success> | undefined> {
    const end = await this.outcomes.of(request, success, failure);
    if (!end) return undefined;
    if (end.type === success.type) {
      const answer = end as ReturnType<Success>;
      if (leadsTo) await this.open(leadsTo(answer));
      return { how: 'made', answer };
    }
    const failed = end as Action & FailedResponse;
    if (isRefusal(failed, ...refusedBy)) return { how: 'refused', failed };
    return { how: wasNotSent(failed) ? 'not sent' : 'unknown', failed };
  }

  private async open(bought: BoughtPage): Promise<void> {
    // From there no way leads back into the checkout.
    const replaceUrl = this.router.url === this.address;
    const arrival = this.router.navigate([bought.page, bought.params], { replaceUrl });
    const isThere = await Promise.race([arrival, pause(PATIENCE)]);
    void this.makeSure(bought, !!isThere);
  }

  /** Nobody goes without having read what they have bought: the page may not come, or "back" takes it away. */
  private async makeSure(bought: BoughtPage, isThere: boolean): Promise<void> {
    if (isThere) await pause(GLANCE);
    if (this.router.url.startsWith(bought.page)) return;
    const alert = await this.alertHelper.present({
      header: this.purchase,
      message: escapeHtml(bought.news),
      buttons: [
        { text: this.translate.instant('okay'), role: 'cancel' },
        { text: this.translate.instant(_('payment.see_details')), role: 'open' },
      ],
    });
    if ((await alert.onWillDismiss()).role === 'open') await this.open(bought);
  }

  /** The page that shows, or the one that is about to. */
  private destination(): string {
    const next = this.router.currentNavigation();
    return String(next ? (next.finalUrl ?? next.extractedUrl) : this.router.url);
  }
}
