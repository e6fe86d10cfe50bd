import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { ConstantsService } from '@app/core/settings/constants.service';
import { selectMember, selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { LastingRequest } from '@app/core/store/lasting-request';
import { AppConfigActions, TripInsuranceActions } from '@app/core/store/shared/shared.actions';
import { selectAppConfig, selectTripInsuranceDetails } from '@app/core/store/shared/shared.selectors';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import * as CreditsActions from '@app/hotels/credits/credits.actions';
import { StealthCreditsHelper } from '@app/hotels/credits/stealth-credits.helper';
import { isPaidAtHotel, Room } from '@app/hotels/details/rooms/room.model';
import { selectHotelCredits, selectStealthCredits } from '@app/hotels/store/hotel.selectors';
import { BookedRoomService } from './booked-room.service';
import { bookingSums, PricedRoom } from './booking-sums';
import { InsuranceTraveler } from './hotel-booking.model';
import { CheckoutPaymentService } from './payment/checkout-payment.service';

/** What goes into the price of a booking beside the room: insurance and the member's credits. */
@Injectable()
export class CheckoutPricesService {
  private readonly store = inject(Store);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly payment = inject(CheckoutPaymentService);
  private readonly hotelHelper = inject(HotelHelper);
  private readonly stealthCreditsHelper = inject(StealthCreditsHelper);
  private readonly activeCountries = inject(ConstantsService).TRIP_INSURANCE_ACTIVE_COUNTRIES;
  private readonly member = this.store.selectSignal(selectMember);
  private readonly memberCurrency = this.store.selectSignal(selectMemberCurrency);
  private readonly insurancePlan = this.store.selectSignal(selectTripInsuranceDetails);
  private readonly heldCredits = this.store.selectSignal(selectHotelCredits);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly stealthCredits = this.store.selectSignal(selectStealthCredits);

  private readonly configRequest = new LastingRequest(
    AppConfigActions.getAppConfigSuccess,
    AppConfigActions.getAppConfigFailure,
  );
  private readonly creditsRequest = new LastingRequest(
    CreditsActions.getCreditsSuccess,
    CreditsActions.getCreditsFailure,
  );
  private readonly planRequest = new LastingRequest(
    TripInsuranceActions.loadTripInsuranceDetailsSuccess,
    TripInsuranceActions.loadTripInsuranceDetailsFailure,
  );
  /** Credits may still take something off, or an insurance that the member wants add to it. */
  readonly isPending = computed(
    () =>
      (!this.heldCredits() && !this.creditsRequest.isLate()) ||
      (!this.appConfig() && !this.configRequest.isLate()) ||
      (!this.insurancePlan() && this.isInsuranceOffered() && this.travelers().length > 0),
  );

  /** In the currency of the room. */
  readonly credits = computed(() =>
    this.stealthCreditsHelper.creditsIn(
      this.bookedRoom.currency(),
      this.heldCredits(),
      this.memberCurrency(),
    ),
  );
  readonly wantsCredits = computed(() => !!this.stealthCredits()?.applyCredits);
  /** Also before the room is there: hardly any takes none. */
  readonly showCredits = computed(() => this.offersCredits(this.bookedRoom.room()));
  /** Nobody waits for them any longer, but they may be worth something. */
  readonly areCreditsMissing = computed(() => {
    const room = this.bookedRoom.room();
    const isKnown = !!this.heldCredits() && !!this.appConfig();
    return !isKnown && !this.isPending() && !!room && this.takesCredits(room);
  });

  /** The insurer serves some countries alone. */
  readonly isInsuranceOffered = computed(() => {
    const country = this.member()?.country || this.payment.information().address.country;
    return this.activeCountries.includes(country);
  });
  /** For each traveler, in the currency of the room. Nothing until it is known. */
  readonly insurancePrice = computed(() => {
    const { price, display_price } = this.insurancePlan() ?? {};
    const currency = this.bookedRoom.currency();
    if (currency === 'USD') return price;
    return currency === this.memberCurrency() ? display_price : undefined;
  });
  readonly insurancePriceUSD = computed(() => this.insurancePlan()?.price);
  /** As the member has entered them. They stay while no insurance is offered. */
  readonly travelers = signal<InsuranceTraveler[]>([]);
  readonly insured = computed(() =>
    this.isInsuranceOffered() && this.insurancePrice() !== undefined ? this.travelers() : [],
  );

  readonly priced = computed(() => {
    const room = this.bookedRoom.room();
    return room && this.withSums(room);
  });

  /** With each visit: on another page the member may have changed the currency. */
  load(): void {
    if (!this.appConfig()) this.configRequest.send(AppConfigActions.getAppConfig());
    this.planRequest.send(TripInsuranceActions.loadTripInsuranceDetails());
    this.loadCredits();
  }

  /** Also after a booking whose end is unknown: it may have used credits. */
  loadCredits(): void {
    this.creditsRequest.send(CreditsActions.getCredits());
  }

  /** Of any room that the member could book instead. */
  withSums(room: Room): PricedRoom {
    const { length } = this.insured();
    const insurance = {
      amount: length * (this.insurancePrice() ?? 0),
      inDollars: length * (this.insurancePriceUSD() ?? 0),
    };
    const credits = this.canUseCredits(room) ? this.credits() : null;
    return { room, sums: bookingSums(room, this.bookedRoom.currency(), { insurance, credits }) };
  }

  /** Nobody's credits pay for a room that the hotel or another site charges. */
  private takesCredits(room: Room): boolean {
    return !isPaidAtHotel(room) && !this.hotelHelper.isBKG(room);
  }

  private offersCredits(room?: Room): boolean {
    return !!this.credits()?.credit && (!room || this.takesCredits(room));
  }

  private canUseCredits(room: Room): boolean {
    return (
      this.offersCredits(room) &&
      this.stealthCreditsHelper.canCreditsBeApplied(this.credits(), this.stealthCredits()) &&
      this.stealthCreditsHelper.canCreditsBeAppliedToRate(room.hotel_id)
    );
  }
}
