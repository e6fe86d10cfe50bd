import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { _, TranslateService } from '@ngx-translate/core';
import { noop, Observable } from 'rxjs';
import { FailedResponse, isRefusal, reasonOf, wasNotSent } from '@app/core/http/failed-response';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import { BoughtPage, BoughtPageService } from './bought-page.service';
import { OpenOrders } from './open-orders.service';
import { UNDER_WAY } from './purchase-under-way';

/** What costs money. */
export interface Purchase<Answer> {
  order: () => Observable<Answer>;
  /** The fields with which the API refuses this request: an answer without any of them is not its own. */
  refusedBy: string[];
  /** What the member buys. It heads what they read of it on another page, or after the next start. */
  name?: string;
  leadsTo?: (answer: Answer) => BoughtPage;
  /** A translation key: what the member reads while they wait, instead of "Loading". */
  waiting?: string;
  /** A translation key: what to do when nobody knows whether it was bought. */
  ifUnknown?: string;
  /** For what the API would sell twice. A translation key: whether another one is meant, where the last may be bought. */
  ifAgain?: string;
}

export type PurchaseEnd<Answer> =
  { how: 'made'; answer: Answer } | { how: 'refused' | 'not sent' | 'unknown'; failure: FailedResponse };

/**
 * What every checkout does in the same way: it lets the member wait, pays once, knows whether they are still there, and
 * tells them of the end wherever they are. Each checkout page provides its own.
 */
@Injectable()
export class CheckoutService {
  private readonly router = inject(Router);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly translate = inject(TranslateService);
  private readonly boughtPages = inject(BoughtPageService);
  private readonly openOrders = inject(OpenOrders);

  readonly isShown = isPageShown();
  private readonly address = this.destination();
  private readonly isAsking = signal(false);
  private readonly underWay = inject(UNDER_WAY);
  private isBusy = false;
  /** Resolves when nothing more can come of the last tap on the button. */
  idle = Promise.resolve();
  /** What the member has tried to buy here. */
  private name?: string;

  /** The loading overlay covers the page. Whoever has left it is free. */
  readonly isWaiting = computed(() => this.isShown() && (this.isAsking() || !!this.underWay()));

  constructor() {
    loadingWhile(() => {
      const text = this.underWay()?.waiting;
      return this.isWaiting() && (!text || { message: `${this.translate.instant(text)}...` });
    });
  }

  /** Whether the member is elsewhere, or on the way. */
  isLeft(): boolean {
    return !this.isShown() || this.destination() !== this.address;
  }

  /**
   * Lets `page` take the place of the checkout when it shows after it `isOver`: the next press would buy the same once
   * more. Call it where the checkout injects.
   */
  giveWay(page: string, isOver: () => boolean): void {
    effect(() => {
      if (!isOver() || !this.isShown()) return;
      untracked(() => {
        if (!this.isLeft()) void this.router.navigateByUrl(page, { replaceUrl: true });
      });
    });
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
    // What follows may wait for other answers first, and the network may go meanwhile.
    this.alertHelper.ready().catch(noop);
    const submission = steps().finally(() => (this.isBusy = false));
    this.idle = submission.then(noop, noop);
    await submission;
  }

  /**
   * Buys, and leads to what has been bought. Only a refusal is left to the caller: all else the member has been told, and
   * where nobody knows the end, has read. Without an end the session has ended meanwhile, and nobody knows, either; or
   * nothing was sent: another purchase is under way, the member has only now read of one that was cut off, or they mean
   * no further one.
   */
  async pay<Answer>(purchase: Purchase<Answer>): Promise<PurchaseEnd<Answer> | undefined> {
    if ((await this.openOrders.tell()) || this.underWay()) return undefined;
    if (purchase.ifAgain && !(await this.openOrders.isMeant(purchase.ifAgain))) return undefined;
    this.underWay.set(purchase);
    this.name = purchase.name;
    const news = this.translate.instant(purchase.ifUnknown ?? _('network_outcome_unknown'));
    const end = await this.send(purchase, news).finally(() => this.underWay.set(undefined));
    if (!end || end.how === 'unknown') {
      const alert = await this.tellFailure(news);
      await alert.onDidDismiss();
      this.openOrders.markRead();
    } else {
      this.openOrders.forget();
    }
    if (end?.how === 'not sent') await this.tellFailure(reasonOf(end.failure.error));
    return end;
  }

  /** Elsewhere nobody would know what has failed without its name. */
  async tellFailure(reason?: string): Promise<HTMLIonAlertElement> {
    const isLeft = this.isLeft();
    const buttons = [this.translate.instant('okay')];
    // Only then the focus is back on the button that was pressed, and comes back there after the alert.
    if (!isLeft) await this.loadingHelper.dismiss();
    return this.alertHelper.tellFailure(reason, {
      buttons,
      ...(isLeft && this.name && { header: this.name }),
    });
  }

  private async send<Answer>(
    { order, refusedBy, name, leadsTo, ifAgain }: Purchase<Answer>,
    news: string,
  ): Promise<PurchaseEnd<Answer> | undefined> {
    // Whoever pays has to hear how it ends, whatever has become of the network by then.
    await this.alertHelper.ready();
    this.openOrders.keep({ name, news, ifAgain });
    window.addEventListener('beforeunload', askToStay);
    const end = await this.outcomes
      .ofCall(order)
      .finally(() => window.removeEventListener('beforeunload', askToStay));
    if (!end) return undefined;
    const { answer, failure } = end;
    if (failure) {
      const isRefused = isRefusal(failure, ...refusedBy);
      return { how: isRefused ? 'refused' : wasNotSent(failure) ? 'not sent' : 'unknown', failure };
    }
    // Its page may take a while to come.
    this.openOrders.forget();
    if (leadsTo) await this.boughtPages.open(leadsTo(answer), this.address, name);
    return { how: 'made', answer };
  }

  /** The page that shows, or the one that is about to. */
  private destination(): string {
    const next = this.router.currentNavigation();
    return String(next ? (next.finalUrl ?? next.extractedUrl) : this.router.url);
  }
}

/** Whoever reloads or closes the page would never hear how it ends. The browser has its own words for that. */
const askToStay = (event: Event) => event.preventDefault();
