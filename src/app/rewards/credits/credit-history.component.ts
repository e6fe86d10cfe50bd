/*
 * Shows the credit history from the store, split into what came in and what went out. Both lists
 * are computed from one signal, so a new answer changes them together. Creating the component
 * sends no request; `load` dispatches one, and its answer comes back by way of the store.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { plainMoney } from '@app/core/i18n/money';
import { OutOfDateComponent } from '@app/core/pages/out-of-date.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { selectCreditHistoryState } from '@app/rewards/store/rewards.selectors';
import { getCreditHistory } from './credits.actions';
import { isEarned } from './next-expiry';

/**
 * As constants they give `activeSegment` the two literal types instead of any string.
 */
const EARNED = 'earned';
const SPENT = 'spent';

/** What the member has earned and used, in US dollars. The page below has asked for it. */
@Component({
  selector: 'credit-history',
  imports: [
    DateFormatPipe,
    DialogueHeaderComponent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    IonSkeletonText,
    OutOfDateComponent,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './credit-history.component.html',
  styleUrl: './credit-history.component.scss',
})
export class CreditHistoryComponent {
  private readonly store = inject(Store);
  protected readonly history = this.store.selectSignal(selectCreditHistoryState);

  /**
   * A template reaches only members of its class, not constants of the module.
   */
  protected readonly EARNED = EARNED;
  protected readonly SPENT = SPENT;
  protected readonly activeSegment = signal<typeof EARNED | typeof SPENT>(EARNED);
  protected readonly creditHistoryEarned = computed(() => this.history().credits.filter(isEarned));
  /**
   * Amounts are strings, so '-10.5' becomes -10.5 before it is compared. An amount of 0 is not
   * spent.
   */
  protected readonly creditHistorySpent = computed(() =>
    this.history().credits.filter(({ amount }) => Number(amount) < 0),
  );
  /**
   * A first request already sets `isOld` while nothing is held, so `loaded` is needed to tell an
   * old list from none.
   */
  protected readonly held = {
    isOld: computed(() => this.history().loaded && this.history().isOld),
    renew: () => this.load(),
  };
  readonly dismiss = dismissal();

  protected readonly dollars = (amount: string) => plainMoney(Number(amount));

  protected load(): void {
    this.store.dispatch(getCreditHistory());
  }
}
