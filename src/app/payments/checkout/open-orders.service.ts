import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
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
}

/** Holds the orders by the runs of the app that wait for their answers. A logout removes it. */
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
  keep({ name, news }: OpenOrder): void {
    this.write({ ...this.read(), [thisRun]: { name, news, memberId: this.member()?.id } });
    // Held for as long as this window is there: until then the others leave the order to it.
    void navigator.locks?.request(thisRun, { mode: 'shared' }, () => new Promise(noop));
  }

  /** It has an answer, or the member has read that there is none. */
  forget(run = thisRun): void {
    const orders = this.read();
    delete orders[run];
    this.write(orders);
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
    const offer = async () => {
      await this.pageInFront.complete();
      await this.guardDialogues.offer(prepare, () => this.tell());
    };
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        startWith(undefined),
        // Without a network the next page tries again.
        concatMap(() => offer().catch(noop)),
        takeWhile(() => this.ofOtherRuns().length > 0),
      )
      .subscribe();
  }

  private async tellCutOff(): Promise<boolean> {
    const orders = await this.cutOff();
    const buttons = [this.translate.instant('okay')];
    for (const [run, order] of orders) {
      const { name, news } = order;
      const alert = await this.alertHelper.tellFailure(news, { buttons, ...(name && { header: name }) });
      // From now on it is this window's: whoever reloads that instead of reading is told again.
      this.forget(run);
      this.keep(order);
      await alert.onDidDismiss();
      this.forget();
    }
    return orders.length > 0;
  }

  /** Other windows may still wait for an answer. */
  private async cutOff() {
    const orders = this.ofOtherRuns();
    const locks = orders.length ? await navigator.locks?.query() : undefined;
    return orders.filter(([run]) => !locks?.held?.some(({ name }) => name === run));
  }

  private ofOtherRuns() {
    const isOwn = ({ memberId }: OpenOrder) => memberId === this.member()?.id;
    return Object.entries(this.read()).filter(([run, order]) => run !== thisRun && isOwn(order));
  }

  private read(): Record<string, OpenOrder> {
    return (parseCopy(readLocal(entry)) ?? {}) as Record<string, OpenOrder>;
  }

  private write(orders: Record<string, OpenOrder>): void {
    if (Object.keys(orders).length) writeLocal(entry, JSON.stringify(orders));
    else removeLocal(entry);
  }
}
