/*
 * Lists the stored cards in up to three groups and opens the payment dialogue to add or edit one.
 * The constructor resets the payment state and asks for the cards; whenever the store then marks
 * them as changed, an effect asks again. The groups are computed from the cards and the member, so
 * new data in the store regroups the rows without further calls.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { ConstantsService } from '@app/core/settings/constants.service';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { selectLastFeatureFlags, selectPaymentMethodsDirty } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { lastStoredCards } from '@app/payments/stored-cards/last-stored-cards';
import { StoredCardsComponent } from '@app/payments/stored-cards/stored-cards.component';

/** The member's cards, to be added, changed and removed. */
@Component({
  selector: 'orvo-payment-methods',
  imports: [DialogueHeaderComponent, PAGE_PARTS, StoredCardsComponent, TranslatePipe],
  templateUrl: './payment-methods.component.html',
})
export class PaymentMethodsComponent {
  private readonly store = inject(Store);
  private readonly paymentDialogue = inject(PaymentDialogue);
  private readonly mostCards = inject(ConstantsService).MAX_CREDIT_CARDS;
  private readonly member = this.store.selectSignal(selectMember);
  private readonly features = this.store.selectSignal(selectLastFeatureFlags);

  protected readonly cards = lastStoredCards();
  /**
   * Cards that have not arrived count as zero, so there is room until the list says otherwise.
   * With exactly `mostCards` cards there is none.
   */
  protected readonly hasRoom = computed(() => (this.cards()?.length ?? 0) < this.mostCards);
  protected readonly lists = computed(() => {
    const rows = (this.cards() ?? []).map((card) => {
      const canEdit = this.canEdit(card);
      // Removal stays possible for a card that the member may not edit.
      return { card, canOpen: canEdit, canEdit, canRemove: true };
    });
    const valid = rows.filter(({ card }) => !CreditCardHelper.isExpired(card));
    // An expired card is never primary, even if preferred. Of two valid preferred cards the first
    // is taken and the second goes to the additional ones.
    const primary = valid.filter(({ card }) => card.preferred === '1').slice(0, 1);
    // `includes` compares by identity, so the rows must still be the same objects here; they are
    // copied only after the filter, to add `canBeDefault`.
    const additional = valid
      .filter((row) => !primary.includes(row))
      .map((row) => ({ ...row, canBeDefault: true }));
    // The title of the second group depends on whether there is a primary card above it. Empty
    // groups are dropped together with their headings.
    return [
      { title: _('payment.primary_card'), rows: primary },
      { title: primary.length ? _('payment.additional_cards') : _('payment_methods'), rows: additional },
      { title: _('payment.expire_payment_method'), rows: rows.filter((row) => !valid.includes(row)) },
    ].filter(({ rows }) => rows.length);
  });

  constructor() {
    void inject(AnalyticsService).logPageView({ title: 'Profile Payment Methods' });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Payment Methods');
    // A checkout may have left those of the member's company.
    this.store.dispatch(PaymentMethodsActions.resetPaymentMethodState());
    this.load();
    const isChanged = this.store.selectSignal(selectPaymentMethodsDirty);
    // Only `isChanged` is tracked. The load runs untracked, so no signal read during the dispatch
    // can start the effect again.
    effect(() => {
      if (isChanged()) untracked(() => this.load());
    });
  }

  protected add(): void {
    const showBusinessToggle = !!this.features()?.includes('travel_manager');
    void this.paymentDialogue.open({ autoSave: true, requestMFA: true, showBusinessToggle });
  }

  protected edit(selectedCard: StoredCard): void {
    void this.paymentDialogue.open({ autoSave: true, requestMFA: true, selectedCard });
  }

  private load(): void {
    this.store.dispatch(PaymentMethodsActions.loadPaymentMethods({}));
  }

  /** A corporate card only by whoever has added it. */
  private canEdit({ is_business, idMembers }: StoredCard): boolean {
    // The id on the card is text and the member's is a number: '7' becomes 7 before the strict
    // comparison. Without a member a corporate card cannot be edited.
    return is_business !== '1' || Number(idMembers) === this.member()?.orvo_user_id;
  }
}
