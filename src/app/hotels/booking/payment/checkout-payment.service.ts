/*
 * Works out the card of a booking from signals: the member's choice if there is one, otherwise a
 * pick from the stored cards that follows room and currency. The dialogues get a copy of the
 * current information, and choose() puts that copy in place when they end with a card. The values
 * that the page reads, such as selectedCard, isCardValid and saveCard, are derived from this
 * state. loadCards() has to be called once from outside; later loads follow when the store marks
 * the payment methods as changed.
 */
import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { LastingRequest } from '@app/core/store/lasting-request';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { selectPaymentMethodsDirty } from '@app/core/store/shared/shared.selectors';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import { isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { lastStoredCards } from '@app/payments/stored-cards/last-stored-cards';
import { PaymentSelectionDialogue } from '@app/payments/stored-cards/payment-selection-dialogue.service';
import { BookedRoomService } from '../booked-room.service';

/** The card of a booking: a stored one, or one that the member types. */
@Injectable()
export class CheckoutPaymentService {
  private readonly store = inject(Store);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly hotelHelper = inject(HotelHelper);
  private readonly paymentDialogue = inject(PaymentDialogue);
  private readonly selectionDialogue = inject(PaymentSelectionDialogue);

  private readonly user = this.store.selectSignal(selectCurrentSession);
  /**
   * Undefined means that no list has come yet, which isPending() tells apart from an empty one.
   */
  private readonly cards = lastStoredCards();
  private readonly isChanged = this.store.selectSignal(selectPaymentMethodsDirty);
  private readonly cardsRequest = new LastingRequest(
    PaymentMethodsActions.loadPaymentMethodsSuccess,
    PaymentMethodsActions.loadPaymentMethodsFailure,
  );
  readonly isBusiness = this.bookedRoom.params['businessTrip'] === 'true';

  private readonly takesStoredCards = computed(() => {
    const room = this.bookedRoom.room();
    return !!room && this.hotelHelper.isPaidHere(room);
  });
  private readonly isForeign = computed(() =>
    CreditCardHelper.isForeignCurrencyBooking(this.bookedRoom.currency()),
  );

  /** What the member has picked or typed. From then on nothing is picked for them. */
  private readonly chosen = signal<PaymentInformation | undefined>(undefined);
  /** What is known of a card that the member types first. */
  private readonly ownName = computed(() => {
    const { firstName, lastName } = this.user()?.account ?? {};
    return new PaymentInformation({ firstName, lastName });
  });
  /**
   * The copy is needed because applyCardValues() writes into its object. Without it the card's
   * values would end up in the cached ownName, and from there in a new card.
   */
  private readonly picked = computed(() => {
    const information = this.ownName().copy();
    const card = this.cardOfChoice();
    if (card) information.applyCardValues(card);
    return information;
  });
  /**
   * A token counts as long as its card is in the list. If the chosen visa is missing after a
   * reload, the number goes and the rest stays, and no other card steps in. A typed number is not
   * looked up.
   */
  readonly information = computed(() => {
    const information = this.chosen() ?? this.picked();
    const isGone = information.isWorldpayToken && !this.storedCard(information);
    return isGone ? information.withoutCard() : information;
  });
  /** As the row shows it. */
  readonly selectedCard = computed<StoredCard | undefined>(() => {
    const information = this.information();
    if (!information.cardNumber) return undefined;
    // A typed card has no stored counterpart, so owner and business flag become empty texts.
    const { idMembers = '', is_business = '' } = this.storedCard(information) ?? {};
    return { ...information.toCard(), idMembers, is_business };
  });
  readonly isCardValid = computed(() => {
    const card = this.selectedCard();
    return !!card && this.information().isValid() && !CreditCardHelper.isExpired(card);
  });
  /**
   * Without a card the owner becomes NaN, which equals nothing. A typed card's empty owner becomes
   * 0.
   */
  readonly isOwnCard = computed(
    () => this.user()?.member.orvo_user_id === Number(this.selectedCard()?.idMembers),
  );
  /**
   * The room is waited for in any case. The cards matter just where stored ones are taken and
   * nothing is chosen, and a late answer ends the wait, so the page isn't held up by a failing
   * load.
   */
  readonly isPending = computed(() => {
    const isWaiting = !this.chosen() && !this.cards() && !this.cardsRequest.isLate();
    return !this.bookedRoom.room() || (this.takesStoredCards() && isWaiting);
  });

  private readonly isToBeStored = signal(false);
  /** The member wants the typed card among the stored ones. */
  readonly saveCard = computed(() => this.takesStoredCards() && this.isToBeStored());
  /**
   * Compared by identity. The computed information hands out the same object until something
   * changes, so a repeated attempt is recognised and a newly chosen card is not.
   */
  private sentToStore?: PaymentInformation;

  constructor() {
    effect(() => {
      // untracked keeps the changed flag as the one trigger. Signals read while the request is
      // sent would otherwise start the effect again.
      if (this.isChanged()) untracked(() => this.loadCards());
    });
  }

  loadCards(): void {
    this.cardsRequest.send(PaymentMethodsActions.loadPaymentMethods({ includeBusiness: this.isBusiness }));
  }

  async openPaymentModal(): Promise<void> {
    // Read once and copied below, so a cancelled dialogue leaves the current card as it was.
    const known = this.information();
    // The dialogues write the card into it. A company's card says nothing about a new one of the member's own.
    const paymentInformation = (known.isBusiness ? this.ownName() : known).copy();
    const extraValidators = this.isForeign() ? [CreditCardHelper.isForeignCurrencyCompatible()] : [];
    if (!this.takesStoredCards()) {
      const room = this.bookedRoom.room();
      const value = await this.paymentDialogue.open({
        paymentInformation,
        extraValidators,
        prefill: true,
        showSaveToggle: false,
        isPaylater: !!room && isPaidAtHotel(room),
      });
      // The second argument is left out, which also resets an earlier wish to store a card.
      if (value) this.choose(paymentInformation);
      return;
    }
    const result = await this.selectionDialogue.open({
      paymentMethods: this.cards(),
      user: this.user() ?? undefined,
      includeBusiness: this.isBusiness,
      paymentInformation,
      extraValidators,
    });
    if (!result) return;
    // A typed card has been written into the copy by the form already. A stored one comes back as
    // a result and has to be applied here.
    if (!result.fromForm) paymentInformation.applyCardValues(result.card);
    this.choose(paymentInformation, result.fromForm && result.data.saveCard);
  }

  /** It gets its new date. */
  async onEditExpiredCardClicked(selectedCard: StoredCard): Promise<void> {
    // The copy keeps the token, so the card is still found among the stored ones, while the new
    // date is taken from here before the list is loaded again.
    const paymentInformation = this.information().copy();
    const inputs = { paymentInformation, selectedCard, autoSave: true };
    if (await this.paymentDialogue.open(inputs)) this.choose(paymentInformation);
  }

  /** It was refused, and is offered no more. The name and the address stay. */
  clearCard(): void {
    // This has to be read before the list changes. If nothing was chosen yet, removing a refused
    // amex would make the next card the current one, and that one would be cleared instead.
    const refused = this.information();
    this.cards.update((cards) => cards?.filter(({ token }) => token !== refused.cardNumber));
    // Setting a choice without a card stops the automatic pick, so the member isn't charged on
    // another card unasked.
    this.choose(refused.withoutCard());
  }

  /** Once, however often the booking is tried. */
  storeCard(): void {
    const information = this.information();
    if (this.sentToStore === information) return;
    this.sentToStore = information;
    this.store.dispatch(PaymentMethodsActions.addPaymentMethod({ params: information.toJsonStoredCard() }));
  }

  private choose(information: PaymentInformation, saveCard = false): void {
    this.chosen.set(information);
    this.isToBeStored.set(saveCard);
  }

  /**
   * From disc, preferred amex, visa and corporate mc, USD gives amex, EUR gives visa, and a
   * business trip gives mc. If no card has the flag the first possible one is taken, and an empty
   * or unloaded list gives undefined.
   */
  private cardOfChoice(): StoredCard | undefined {
    const cards = (this.cards() ?? []).filter(
      ({ payment_method_id }) => !this.isForeign() || ['visa', 'mc'].includes(payment_method_id),
    );
    return (
      cards.find(({ is_business, preferred }) => (this.isBusiness ? is_business : preferred) === '1') ??
      cards[0]
    );
  }

  /**
   * For a room that takes no stored cards this finds nothing, which makes information() drop a
   * token chosen for an earlier room.
   */
  private storedCard({ cardNumber }: PaymentInformation): StoredCard | undefined {
    return this.takesStoredCards() ? this.cards()?.find(({ token }) => token === cardNumber) : undefined;
  }
}
