/*
 * Offers stored cards in lists that come ready grouped from outside, and has outputs for a tap and
 * an edit. Removing a card and making one the default are handled here. Both build a store action
 * and a function over the card array, and `change` sends the first and applies the second to the
 * `cards` model once the request has succeeded. They share `isChanging`, so one change runs at a
 * time.
 */
import { Component, inject, input, model, output, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Action, Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import {
  selectPaymentMethodsLoaded,
  selectPaymentMethodsPending,
} from '@app/core/store/shared/shared.selectors';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PaymentTypeCardComponent } from '@app/payments/card/payment-type-card.component';

/** What can be done with a card. */
interface CardRow {
  card: StoredCard;
  canOpen: boolean;
  canEdit: boolean;
  canRemove: boolean;
  /**
   * Optional, as in the payment selection, which leaves it out: undefined counts as no.
   */
  canBeDefault?: boolean;
}

export interface CardList {
  /** A translation key. */
  title: string;
  rows: CardRow[];
}

/**
 * The content of a dialogue with the member's stored cards, where they can also be removed. Whoever shows it loads them,
 * also when they turn `dirty`.
 */
@Component({
  selector: 'orvo-stored-cards',
  imports: [IonSpinner, NoContentComponent, PAGE_PARTS, PaymentTypeCardComponent, TranslatePipe],
  templateUrl: './stored-cards.component.html',
  styleUrl: './stored-cards.component.scss',
})
export class StoredCardsComponent {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly mfaDialogue = inject(MfaDialogue);
  /**
   * The modal around this content. Without one that provides the token, the component can't be
   * created.
   */
  private readonly dialogue = inject(IonModalToken);

  /**
   * A model, so that a change made here also reaches a two-way binding. Undefined means no cards
   * are known yet.
   */
  readonly cards = model<StoredCard[]>();
  /** Those cards as they show. */
  readonly lists = input.required<CardList[]>();
  /** As whoever shows them loads the cards. */
  readonly includeBusiness = input(false);
  /** A card is removed only after a two-step code, if the member has to give one. */
  readonly requestMFA = input(false);
  readonly showCorporateLast4 = input(false);

  readonly cardClicked = output<StoredCard>();
  readonly editClicked = output<StoredCard>();

  protected readonly isLoaded = this.store.selectSignal(selectPaymentMethodsLoaded);
  protected readonly isPending = this.store.selectSignal(selectPaymentMethodsPending);
  protected readonly isChanging = signal(false);

  protected async remove({ token }: StoredCard): Promise<void> {
    const isSure = await this.alertHelper.isSure({
      header: _('confirmation_modal.title'),
      message: _('payment.remove_payment_method_confirmation_message'),
      no: _('no'),
      yes: _('yes'),
    });
    // The question comes first, and a code is asked for only after a yes and only with
    // `requestMFA`. A no to either ends here with nothing sent.
    if (!isSure || (this.requestMFA() && !(await this.mfaDialogue.allowsChange()))) return;
    await this.change(PaymentMethodsActions.removePaymentMethod({ params: { token } }), (cards) =>
      cards.filter((card) => card.token !== token),
    );
  }

  protected async setDefault({ token }: StoredCard): Promise<void> {
    // Rewrites `preferred` on all cards, so that the former default loses it. With tokens a, b, c
    // and b chosen, the flags become '0', '1', '0'; they are strings, not booleans.
    await this.change(PaymentMethodsActions.setDefaultPaymentMethod({ params: { token } }), (cards) =>
      cards.map((card) => ({ ...card, preferred: card.token === token ? '1' : '0' })),
    );
  }

  protected reload(): void {
    // The same value as for the first load, so that a reload asks for the same set of cards.
    const includeBusiness = this.includeBusiness();
    this.store.dispatch(PaymentMethodsActions.loadPaymentMethods({ includeBusiness }));
  }

  private async change(request: Action, changed: (cards: StoredCard[]) => StoredCard[]): Promise<void> {
    // A second tap during a request is dropped, not queued.
    if (this.isChanging()) return;
    this.isChanging.set(true);
    // The four ends cover both kinds of request, so this method needn't know which one it was
    // given.
    const end = await this.outcomes.of(
      request,
      PaymentMethodsActions.removePaymentMethodSuccess,
      PaymentMethodsActions.removePaymentMethodFailure,
      PaymentMethodsActions.setDefaultPaymentMethodSuccess,
      PaymentMethodsActions.setDefaultPaymentMethodFailure,
    );
    this.isChanging.set(false);
    // The button that had the focus may be gone.
    this.dialogue.focus();
    // A failure leaves the list as it was. Without an end there is neither a message nor a change.
    if (end && 'error' in end) await this.alertHelper.tellFailure(reasonOf(end.error));
    else if (end) this.cards.update((cards) => changed(cards ?? []));
  }
}
