import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { concatMap, filter, noop, startWith, takeWhile } from 'rxjs';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { nextRest, PageInFrontService } from '@app/core/background/page-in-front.service';
import { readLocal, removeLocal, writeLocal } from '@app/core/phone/local-storage';
import { AlertHelper } from '@app/core/services/alert.helper';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { parseCopy } from '@app/core/store/persistence/feature-copy';

/** In words: nothing of its payment outlives the run. */
interface OpenOrder {
  memberId?: number;
  name?: string;
  /** That nobody knows how it has ended, and where to look. */
  news: string;
  /** Asks whether another one is meant: see `Purchase`. */
  ifAgain?: string;
  /** The member has read the news. */
  isRead?: true;
}

/**
 * Holds the orders by the runs of the app that wait for their answers. Those that the member has read of stay by the
 * question that they are asked before the next one. A logout removes all.
 */
const entry = 'open_orders';
const thisRun = String(Math.random());

/**
 * What has been ordered and has no answer yet. A reload cuts it off, and so does a phone that ends the app: the next run
 * then says that nobody knows how it has ended.
 */
@Injectable({ providedIn: 'root' })
export class OpenOrders {
  private readonly router = inject(Router);
  private readonly pageInFront = inject(PageInFrontService);
  private readonly guardDialogues = inject(GuardDialogues);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly member = inject(Store).selectSignal(selectMember);
  private telling?: Promise<boolean>;

  /** There is one at a time: see `UNDER_WAY`. */
  keep(order: Omit<OpenOrder, 'memberId'>): void {
    this.write(thisRun, { ...order, memberId: this.member()?.id });
    // Held for as long as this window is there: until then the others leave the order to it.
    void navigator.locks?.request(thisRun, () => new Promise(noop));
  }

  /** It has an answer. */
  forget(): void {
    this.write(thisRun);
  }

  /** The member has read that there is none. */
  markRead(run = thisRun): void {
    const order = this.read()[run];
    if (order?.ifAgain) this.write(order.ifAgain, { ...order, isRead: true });
    this.write(run);
  }

  /** Whether the member wants another one, where the last may have been made. */
  async isMeant(ifAgain: string): Promise<boolean> {
    const memberId = this.member()?.id;
    const isOpen = Object.values(this.read()).some(
      (order) => order.ifAgain === ifAgain && order.memberId === memberId,
    );
    if (!isOpen) return true;
    const isMeant = await this.alertHelper.isSure({
      header: _('payment.another_one'),
      message: ifAgain,
      no: _('no'),
      yes: _('yes'),
    });
    if (isMeant) this.write(ifAgain);
    return isMeant;
  }

  /** Tells of those that were cut off, once for all who ask meanwhile. Gives whether there were any. */
  tell(): Promise<boolean> {
    return (this.telling ??= this.tellCutOff().finally(() => (this.telling = undefined)));
  }

  /** The same after the start, once nothing else shows. */
  tellWhenAlone(): void {
    const prepare = async () => {
      await this.alertHelper.ready();
      // What the page itself has to say may have waited for the same code.
      await nextRest();
    };
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        startWith(undefined),
        concatMap(async () => {
          await this.pageInFront.complete();
          // Without a network the next page tries again.
          await this.guardDialogues.offer(prepare, () => this.tell()).catch(noop);
        }),
        takeWhile(() => Object.values(this.read()).some(({ isRead }) => !isRead)),
      )
      .subscribe();
  }

  private async tellCutOff(): Promise<boolean> {
    const buttons = [this.translate.instant('okay')];
    let isAny = false;
    for (const [run, { memberId, name, news, isRead }] of Object.entries(this.read())) {
      if (isRead || run === thisRun || memberId !== this.member()?.id) continue;
      await whileFree(run, async () => {
        isAny = true;
        const alert = await this.alertHelper.tellFailure(news, { buttons, ...(name && { header: name }) });
        // Whoever reloads the page instead of reading is told again.
        await alert.onDidDismiss();
        this.markRead(run);
      });
    }
    return isAny;
  }

  private read(): Record<string, OpenOrder> {
    return (parseCopy(readLocal(entry)) ?? {}) as Record<string, OpenOrder>;
  }

  /** Without an order the run has none any more. */
  private write(run: string, order?: OpenOrder): void {
    const orders = JSON.stringify({ ...this.read(), [run]: order });
    if (orders === '{}') removeLocal(entry);
    else writeLocal(entry, orders);
  }
}

/** Unless the window of that run still waits for its answer, or another one is telling of it. */
async function whileFree(run: string, tell: () => Promise<void>): Promise<void> {
  if (!navigator.locks) return tell();
  await navigator.locks.request(run, { ifAvailable: true }, (lock) => lock && tell());
}
