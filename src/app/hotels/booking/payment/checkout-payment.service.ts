import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { selectCurrentSession, selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import * as PaymentMethodsActions from '@app/core/store/shared/payment-methods/payment-methods.actions';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import {
  selectAppConfig,
  selectBookableCurrencies,
  selectPaymentMethods,
  selectPaymentMethodsLoaded,
  selectPaymentMethodsPending,
} from '@app/core/store/shared/shared.selectors';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import { isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { PaymentDialogue } from '@app/payments/form/payment-dialogue.service';
import { AffirmService } from '@app/payments/pay-over-time/affirm.service';
import { PaymentSelectionDialogue } from '@app/payments/stored-cards/payment-selection-dialogue.service';
import { BookedRoomService } from '../booked-room.service';
import { HotelBooking } from '../hotel-booking.model';
import { affirmCheckout } from './affirm-checkout';

/** How a booking is paid: with a stored card, one that the member types, or over time. */
@Injectable()
export class CheckoutPaymentService {
  private readonly store = inject(Store);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly hotelHelper = inject(HotelHelper);
  private readonly paymentDialogue = inject(PaymentDialogue);
  private readonly selectionDialogue = inject(PaymentSelectionDialogue);
  private readonly affirmService = inject(AffirmService);

  private readonly user = this.store.selectSignal(selectCurrentSession);
  private readonly memberCurrency = this.store.selectSignal(selectMemberCurrency);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly bookableCurrencies = this.store.selectSignal(selectBookableCurrencies);
  private readonly stored = this.store.selectSignal(selectPaymentMethods);
  private readonly isLoaded = this.store.selectSignal(selectPaymentMethodsLoaded);
  private readonly isLoading = this.store.selectSignal(selectPaymentMethodsPending);
  readonly isBusiness = this.bookedRoom.params['businessTrip'] === 'true';

  /** Nothing until they have come. While they load again the last ones stand. */
  private readonly cards = linkedSignal<StoredCard[] | undefined, StoredCard[] | undefined>({
    source: () => (this.isLoaded() && !this.isLoading() ? this.stored() : undefined),
    computation: (cards, before) => cards ?? before?.value,
  });
  /** The hotel, or another site, charges the card itself: it needs its number. */
  private readonly takesStoredCards = computed(() => {
    const room = this.bookedRoom.room();
    return !!room && !isPaidAtHotel(room) && !this.hotelHelper.isBKG(room);
  });

  /** What the member has picked or typed. From then on nothing is picked for them. */
  private readonly chosen = signal<PaymentInformation | undefined>(undefined);
  private readonly picked = computed(() => {
    const card = this.takesStoredCards() ? this.cardOfChoice() : undefined;
    const information = new PaymentInformation();
    if (card) information.applyCardValues(card);
    return information;
  });
  readonly information = computed(() => {
    const chosen = this.chosen();
    if (!chosen) return this.picked();
    return chosen.isWorldpayToken && !this.isUsable(chosen) ? new PaymentInformation() : chosen;
  });
  /** As the row shows it. */
  readonly selectedCard = computed(() => {
    const information = this.information();
    if (!information.cardNumber) return undefined;
    return this.cards()?.find(({ token }) => token === information.cardNumber) ?? information.toCard();
  });
  readonly isCardValid = computed(() => {
    const card = this.selectedCard();
    return !!card && this.information().isValid() && !CreditCardHelper.isExpired(card);
  });
  readonly isOwnCard = computed(
    () => this.user()?.member.orvo_user_id === Number(this.selectedCard()?.idMembers),
  );
  readonly isPending = computed(() => !this.bookedRoom.room() || (this.takesStoredCards() && !this.cards()));
  /** Of a typed card. It is stored once, however often the booking is tried. */
  private readonly saveCard = signal<boolean | undefined>(undefined);
  private isCardStored = false;

  private readonly isProviderThere = signal(false);
  readonly isOverTimeOffered = computed(() => {
    const user = this.user();
    const room = this.bookedRoom.room();
    return (
      this.isProviderThere() &&
      !!user &&
      !!room &&
      !isPaidAtHotel(room) &&
      this.affirmService.canAffirmBeEnabled(this.appConfig(), user)
    );
  });
  /** As the row tells. */
  readonly wantsOverTime = signal(false);
  readonly isOverTime = computed(() => this.isOverTimeOffered() && this.wantsOverTime());

  constructor() {
    this.affirmService.initializeAffirm(environment.affirmKey);
    void this.affirmService.isThere().then((isThere) => this.isProviderThere.set(isThere));
  }

  async openPaymentModal(): Promise<void> {
    const extraValidators = CreditCardHelper.isForeignCurrencyBooking(this.bookedRoom.currency())
      ? [CreditCardHelper.isForeignCurrencyCompatible()]
      : [];
    const paymentInformation = copyOf(this.information());
    if (!this.takesStoredCards()) {
      const value = await this.paymentDialogue.open({
        paymentInformation,
        extraValidators,
        showSaveToggle: false,
        isPaylater: this.bookedRoom.room() && isPaidAtHotel(this.bookedRoom.room()!),
        currency: this.bookedRoom.currency(),
      });
      if (value) this.take({ ...value, saveCard: false });
      return;
    }
    const result = await this.selectionDialogue.open({
      paymentMethods: this.cards(),
      user: this.user() ?? undefined,
      includeBusiness: this.isBusiness,
      paymentInformation,
      extraValidators,
    });
    if (result?.fromForm) {
      this.take(result.data, result.isEditCC);
      if (result.isEditCC) this.loadCards();
    } else if (result) {
      const information = new PaymentInformation();
      information.applyCardValues(result.card);
      this.choose(information);
    }
  }

  /** An expired card gets its new date. */
  async onEditExpiredCardClicked(selectedCard: StoredCard): Promise<void> {
    if (selectedCard.is_business === '1' && !this.isOwnCard()) return;
    const value = await this.paymentDialogue.open({ autoSave: true, selectedCard });
    if (value) this.take(value, true);
  }

  /** The card was refused. The name and the address stay. */
  clearCard(): void {
    const information = copyOf(this.information());
    information.resetCard();
    this.choose(information);
  }

  loadCards(): void {
    this.store.dispatch(PaymentMethodsActions.loadPaymentMethods({ includeBusiness: this.isBusiness }));
  }

  /** A booking as it can be sent: paid over time it needs the provider's word for exactly its amount. */
  async approve(booking: HotelBooking): Promise<HotelBooking | undefined> {
    if (!this.isOverTime()) return booking;
    const payment = copyOf(this.information());
    payment.isAffirmToken = true;
    const result = await new Promise<{ checkout_token: string } | undefined>((end) => {
      void this.affirmService.createModal(affirmCheckout(booking, this.bookedRoom.hotel()?.name), end, () =>
        end(undefined),
      );
    });
    payment.setAffirmInformation(result);
    return result?.checkout_token ? { ...booking, payment } : undefined;
  }

  /** Whether the member wants the card among the stored ones. */
  readonly wantsCardSaved = this.saveCard.asReadonly();

  /** Right before the card is used for the first time. */
  storeCard(): void {
    if (!this.saveCard() || this.isCardStored || this.isOverTime()) return;
    this.isCardStored = true;
    const params = this.information().toJsonStoredCard();
    this.store.dispatch(PaymentMethodsActions.addPaymentMethod({ params }));
  }

  private take(value: PaymentFormValue, isToken = false): void {
    const information = new PaymentInformation();
    information.applyFormValues(value, isToken);
    this.choose(information, value.saveCard);
  }

  private choose(information: PaymentInformation, saveCard?: boolean): void {
    this.chosen.set(information);
    this.saveCard.set(saveCard || undefined);
    this.isCardStored = false;
  }

  private cardOfChoice(): StoredCard | undefined {
    const currency = this.memberCurrency();
    const isForeign =
      !!currency && currency !== 'USD' && (this.bookableCurrencies() ?? []).includes(currency);
    const cards = (this.cards() ?? []).filter(
      ({ payment_method_id }) => !isForeign || ['visa', 'mc'].includes(payment_method_id),
    );
    return (
      cards.find(({ is_business, preferred }) => (this.isBusiness ? is_business : preferred) === '1') ??
      cards[0]
    );
  }

  private isUsable({ cardNumber }: PaymentInformation): boolean {
    return this.takesStoredCards() && !!this.cards()?.some(({ token }) => token === cardNumber);
  }
}

const copyOf = (information: PaymentInformation) => Object.assign(new PaymentInformation(), information);
