import { computed, effect, inject, signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, fromEvent } from 'rxjs';
import { InputsOf } from '@app/core/dialogues/dialogue.service';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { answerOf } from '@app/core/store/outcome.service';
import { LastingRequest } from '@app/core/store/lasting-request';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { selectPaymentMethodsDirty } from '@app/core/store/shared/shared.selectors';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { InitialValues, PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import type { PaymentModalComponent } from '@app/payments/form/payment-modal.component';
import { lastStoredCards } from '@app/payments/stored-cards/last-stored-cards';
import { NewCardService } from '@app/payments/stored-cards/new-card.service';
import { PaymentSelectionDialogue } from '@app/payments/stored-cards/payment-selection-dialogue.service';

interface CheckoutCardOptions {
  /** Whether the member may pay with a stored card; nothing until that is known. Otherwise they type each one. */
  takesStoredCards?: () => boolean | undefined;
  /** Offers the cards of the member's company, too. */
  includeBusiness?: boolean;
  /** The stored card that is there from the start. */
  pick?: (cards: StoredCard[]) => StoredCard | undefined;
  /** What is known before the member types a card, beside their name, and whether it needs an address at all. */
  start?: () => InitialValues;
  /** What the card form has to know of this checkout, such as the types that it takes. */
  form?: () => InputsOf<PaymentModalComponent>;
}

/**
 * The card of a checkout: a stored one, or one that the member types.
 *
 *     protected readonly card = new CheckoutCard({ takesStoredCards: () => false });
 *     <payment-type-card [selectedCard]="card.selected()" [isValid]="card.isValid()" (cardClicked)="card.choose()" … />
 *
 * Make it where a component injects, and `load()` it whenever the page comes into view.
 */
export class CheckoutCard {
  private readonly store = inject(Store);
  private readonly paymentDialogue = inject(PaymentDialogue);
  private readonly selectionDialogue = inject(PaymentSelectionDialogue);
  private readonly newCard = inject(NewCardService);

  private readonly user = this.store.selectSignal(selectCurrentSession);
  private readonly cards = lastStoredCards();
  private readonly cardsRequest = new LastingRequest(
    answerOf(
      PaymentMethodsActions.loadPaymentMethodsSuccess,
      PaymentMethodsActions.loadPaymentMethodsFailure,
    ),
  );

  /** What the member has picked or typed. From then on nothing is picked for them. */
  private readonly chosen = signal<PaymentInformation | undefined>(undefined);
  /** What is known of a card that the member types first. */
  private readonly ownName = computed(() => {
    const { firstName, lastName } = this.user()?.account ?? {};
    return new PaymentInformation({ firstName, lastName, ...this.options.start?.() });
  });
  private readonly picked = computed(() => {
    const information = this.ownName().copy();
    const card = (this.options.pick ?? defaultCard)(this.cards() ?? []);
    if (card) information.applyCardValues(card);
    return information;
  });
  /** For the request that pays. */
  readonly information = computed(() => {
    const information = this.chosen() ?? this.picked();
    const isGone = information.isWorldpayToken && !this.storedCard(information);
    return isGone ? information.withoutCard() : information;
  });
  /** As its row shows it. */
  readonly selected = computed<StoredCard | undefined>(() => {
    const information = this.information();
    if (!information.cardNumber) return undefined;
    const { idMembers = '', is_business = '' } = this.storedCard(information) ?? {};
    return { ...information.toCard(), idMembers, is_business };
  });
  readonly isValid = computed(() => {
    const card = this.selected();
    return !!card && this.information().isValid() && !CreditCardHelper.isExpired(card);
  });
  readonly isOwn = computed(() => this.user()?.member.orvo_user_id === Number(this.selected()?.idMembers));
  readonly isPending = computed(() => {
    const takesStoredCards = this.takesStoredCards();
    const isWaiting = !this.chosen() && !this.cards() && !this.cardsRequest.isLate();
    return takesStoredCards === undefined || (takesStoredCards && isWaiting);
  });

  private readonly isToBeStored = signal(false);
  /** The member wants the typed card among the stored ones. */
  readonly saveCard = computed(() => !!this.takesStoredCards() && this.isToBeStored());
  private sentToStore?: PaymentInformation;

  constructor(private readonly options: CheckoutCardOptions = {}) {
    const isChanged = this.store.selectSignal(selectPaymentMethodsDirty);
    effect(() => {
      if (isChanged()) untracked(() => this.load());
    });
  }

  load(): void {
    const { includeBusiness } = this.options;
    this.cardsRequest.send(PaymentMethodsActions.loadPaymentMethods({ includeBusiness }));
  }

  /** Lets the member pick or type another one. */
  async choose(): Promise<void> {
    const known = this.information();
    // The dialogues write the card into it. A company's card says nothing about a new one of the member's own.
    const own = this.ownName();
    const paymentInformation = (known.isBusiness ? own : known).copy();
    // By now the checkout may ask for an address that this card came without.
    paymentInformation.billingAddressRequired = own.billingAddressRequired;
    if (!paymentInformation.address.street) paymentInformation.address = own.address;
    const form = this.options.form?.() ?? {};
    if (!this.takesStoredCards()) {
      const inputs = { ...form, paymentInformation, prefill: true, showSaveToggle: false };
      if (await this.paymentDialogue.open(inputs)) this.take(paymentInformation);
      return;
    }
    const result = await this.selectionDialogue.open({
      paymentMethods: this.cards(),
      user: this.user() ?? undefined,
      includeBusiness: this.options.includeBusiness ?? false,
      paymentInformation,
      extraValidators: form.extraValidators ?? [],
    });
    if (!result) return;
    if (!result.fromForm) paymentInformation.applyCardValues(result.card);
    this.take(paymentInformation, result.fromForm && result.data.saveCard);
  }

  /** It has expired, and gets its new date. */
  async renew(): Promise<void> {
    const paymentInformation = this.information().copy();
    const inputs = { paymentInformation, selectedCard: this.selected(), autoSave: true };
    if (await this.paymentDialogue.open(inputs)) this.take(paymentInformation);
  }

  /**
   * The API has refused this card. It is offered no more, and removed where it is stored; its owner's name and address
   * stay for the next one. Resolves once the choice of that one shows, so that the reason can be told above it.
   */
  async replace(refused: PaymentInformation): Promise<void> {
    const { cardNumber: token, isWorldpayToken } = refused;
    this.cards.update((cards) => cards?.filter((card) => card.token !== token));
    this.take(refused.withoutCard());
    // A typed one is stored nowhere.
    if (isWorldpayToken)
      this.store.dispatch(PaymentMethodsActions.removePaymentMethod({ params: { token } }));
    await Promise.race([this.choose(), firstValueFrom(fromEvent(document, 'ionModalDidPresent'))]);
  }

  /** Puts the typed card among the stored ones: once, however often the member tries to pay. */
  storeOnce(): void {
    const information = this.information();
    if (this.sentToStore === information) return;
    this.sentToStore = information;
    this.newCard.store(information.toJsonStoredCard());
  }

  private takesStoredCards(): boolean | undefined {
    return this.options.takesStoredCards ? this.options.takesStoredCards() : true;
  }

  private take(information: PaymentInformation, saveCard = false): void {
    this.chosen.set(information);
    this.isToBeStored.set(saveCard);
  }

  private storedCard({ cardNumber }: PaymentInformation): StoredCard | undefined {
    return this.takesStoredCards() ? this.cards()?.find(({ token }) => token === cardNumber) : undefined;
  }
}

const defaultCard = (cards: StoredCard[]) => cards.find(({ preferred }) => preferred === '1') ?? cards[0];
