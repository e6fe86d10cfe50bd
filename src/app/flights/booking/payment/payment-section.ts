/*
 * Works out what is to be paid and in which way, and writes that part of the request. Page config,
 * fares and the chosen insurance feed computed signals: with nothing to pay the section is valid
 * and exports nothing, otherwise either cash or a fitting card is needed. takesCash reckons with
 * an insurance of 0 and does not call the insurance function, so insurance may depend on isCash
 * without a cycle. Card data lives in CheckoutCard, which is given functions for its start values
 * and form limits.
 */
import { computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { getLocalPhoneNumber } from '@app/core/phone-numbers/stored-phone';
import { selectInvitedTravelerInfo, selectMember } from '@app/core/store/auth/auth.selectors';
import { findAirline } from '@app/core/store/shared/airlines/airline.model';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import { BookingPageService } from '../booking-page.service';
import { faresOf } from '../fares';
import { ReferenceDataService } from '../reference-data.service';
import { CheckoutSection } from '../strategy/checkout-section';

/** What the tickets cost, and how they are paid. */
export class PaymentSection implements CheckoutSection {
  private readonly bookingPage = inject(BookingPageService);
  private readonly store = inject(Store);
  private readonly airlines = inject(ReferenceDataService).airlines;
  private readonly member = this.store.selectSignal(selectMember);
  private readonly invitation = this.store.selectSignal(selectInvitedTravelerInfo);
  /**
   * Remembers the wish even when the terms take no cash; isCash lets it count once they do.
   */
  private readonly wantsCash = signal(false);

  private readonly needsAddress = computed(() => this.bookingPage.config().requireBillingAddress === true);
  readonly acceptedCards = computed(() => this.bookingPage.config().possiblePaymentMethods ?? []);
  /** For the tickets: no insurance can be bought with it. */
  readonly takesCash = computed(
    () =>
      !!this.bookingPage.config().otherPaymentMethods?.some(({ code }) => code === 'CA') &&
      faresOf(this.bookingPage.info() ?? {}, 0).total > 0,
  );
  readonly isOnlyCash = computed(() => this.takesCash() && !this.acceptedCards().length);
  readonly isCash = computed(() => this.isOnlyCash() || (this.takesCash() && this.wantsCash()));

  /** That of the airline whose fares these are. Until the airlines are known, better no sign than a wrong one. */
  readonly currency = computed(() => {
    const { transportingAirlineDefault } = this.bookingPage.locals()?.form_config?.authorizationInfo ?? {};
    const own = this.invitation()?.invitedTravelerSelected.airlineCode ?? this.member()?.airline_code;
    const airlines = this.airlines();
    if (!airlines.length) return '';
    // The airline named by the page goes first, then that of the invitation, then the member's
    // own. The || also passes over an empty code.
    return findAirline(airlines, transportingAirlineDefault || own)?.currency ?? 'USD';
  });
  /**
   * An undefined choice leaves the insurance in the fares as it is, while 0 takes it out.
   */
  readonly fares = computed(() => faresOf(this.bookingPage.info() ?? {}, this.insurance()));
  /** There is something to pay. */
  readonly isAvailable = computed(
    () => !!this.bookingPage.config().showPaymentInfo && this.fares().total > 0,
  );

  readonly card = new CheckoutCard({
    takesStoredCards: () => false,
    start: () => {
      // Without page info or billing data the address starts without values. A country of '00'
      // becomes 'US'.
      const { address, city, country, ccZip, stateHidden } = this.bookingPage.info()?.billing ?? {};
      if (!this.needsAddress()) return { billingAddressRequired: false };
      return {
        address,
        city,
        country: country === '00' ? 'US' : country,
        zipCode: ccZip,
        state: stateHidden,
      };
    },
    form: () => {
      const { paymentCityMaxLength, paymentAddressMaxLength } = this.bookingPage.config();
      // A length of 0, or none at all, falls back to 100.
      return {
        availableCreditCards: this.acceptedCards(),
        isInsuranceSelected: !!this.insurance(),
        cityMaxLength: paymentCityMaxLength || 100,
        addressMaxLength: paymentAddressMaxLength || 100,
      };
    },
  });
  /** Another allotment may bring other terms: they may not take the card, or ask for its address. */
  readonly hasCard = computed(() => {
    const { cardNumber, address } = this.card.information();
    // The number may hold spaces between its digits, so '4111 1111 1111 1111' becomes
    // '4111111111111111' before the check.
    const digits = cardNumber.replaceAll(/\s/g, '');
    if (this.needsAddress() && !address.street) return false;
    return this.card.isValid() && CreditCardHelper.validAndAllowedCC(digits, this.acceptedCards());
  });
  readonly isValid = computed(() => !this.isAvailable() || this.isCash() || this.hasCard());

  /** `insurance` is what the member has chosen of it, in the currency of the fares. */
  constructor(private readonly insurance: () => number | undefined) {}

  payCash(wantsCash: boolean): void {
    this.wantsCash.set(wantsCash);
  }

  export(): object {
    // The order matters: a free booking sends nothing, and cash sends no card data even if a card
    // was entered before.
    if (!this.isAvailable()) return {};
    if (this.isCash()) return { pay: { cash: true } };
    const card = this.card.information().toJsonFlight();
    const pay = {
      cc_type: card.ccType,
      first_name: card.firstName,
      last_name: card.lastName,
      cc_number: card.cardNumber.replaceAll(/\s/g, ''),
      month: card.month,
      year: card.year,
      security_code: card.ccv,
    };
    const { address1, city, zipCode: zip, state, country } = card;
    // An empty result goes out as null.
    const phone = getLocalPhoneNumber(this.bookingPage.locals()?.current_account?.homePhone) || null;
    if (!this.needsAddress()) return { pay, phone };
    return {
      pay: { ...pay, address: { 1: address1 }, city, zip, state, country },
      billingInfo: { state },
      phone,
    };
  }
}
