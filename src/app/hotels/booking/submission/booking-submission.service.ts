import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { isRefusal, reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import { UTMParamsActions } from '@app/core/store/shared/shared.actions';
import { selectUTMParams } from '@app/core/store/shared/shared.selectors';
import { UTMParams } from '@app/core/store/shared/utm-params/utm-params.model';
import { BookedRoomService } from '../booked-room.service';
import { PricedRoom } from '../booking-sums';
import { CheckoutPricesService } from '../checkout-prices.service';
import { PriceChangeService } from '../comparison/price-change.service';
import { CheckoutGuestsService } from '../guests/checkout-guests.service';
import { DuplicateBookingParams, HotelBooking, SimilarBooking } from '../hotel-booking.model';
import { HotelCheckoutAnalyticsService } from '../hotel-checkout-analytics.service';
import * as HotelCheckoutActions from '../hotel-checkout.actions';
import { CheckoutInsuranceService } from '../insurance/checkout-insurance.service';
import { CheckoutPaymentService } from '../payment/checkout-payment.service';
import { PayOverTimeService } from '../payment/pay-over-time.service';
import { reservationRequest } from '../reservation-request';
import { BookingRecoveryService } from './booking-recovery.service';
import { CheckoutExitService } from '../checkout-exit.service';
import { CheckoutVisitService } from './checkout-visit.service';
import { CheckoutWaitingService } from '../checkout-waiting.service';

const loadSimilarBooking = () => import('./similar-booking.component').then((m) => m.SimilarBookingComponent);

/** Books: from the slide to the reservation, or to what follows when it is refused. */
@Injectable()
export class BookingSubmissionService {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly guests = inject(CheckoutGuestsService);
  private readonly insurance = inject(CheckoutInsuranceService);
  private readonly payment = inject(CheckoutPaymentService);
  private readonly payOverTime = inject(PayOverTimeService);
  private readonly prices = inject(CheckoutPricesService);
  private readonly priceChange = inject(PriceChangeService);
  private readonly recovery = inject(BookingRecoveryService);
  private readonly exit = inject(CheckoutExitService);
  private readonly visit = inject(CheckoutVisitService);
  private readonly waiting = inject(CheckoutWaitingService);
  private readonly analytics = inject(HotelCheckoutAnalyticsService);

  /** With which the member came. The first try takes them from the store, for all that follow. */
  private utm?: UTMParams;
  private isBusy = false;
  private allowRepeatBooking = false;

  constructor() {
    inject(BackgroundService).fetchAhead(loadSimilarBooking);
  }

  /** `missingStep` is what the checkout lacks: a new rate may ask for more than the old one. */
  async submit(missingStep: () => unknown): Promise<void> {
    if (this.isBusy || this.waiting.isNeeded()) return;
    this.isBusy = true;
    try {
      let seen = this.prices.priced();
      while (seen && !missingStep()) seen = await this.book(seen);
    } finally {
      this.isBusy = false;
    }
  }

  /** What the member has seen counts, whatever comes meanwhile. Gives the new price at which they book again. */
  private async book(seen: PricedRoom): Promise<PricedRoom | undefined> {
    const wanted = this.booking(seen);
    const booking = (await this.hasHotel()) && (await this.payOverTime.approve(wanted));
    if (!booking) return undefined;

    const check = await this.waiting.for(this.findSimilarBookings());
    // Whoever has left by now has booked nothing.
    if (!check || this.exit.isLeft()) return undefined;
    if (check.type === HotelCheckoutActions.checkDuplicateBookingFailure.type) {
      this.analytics.logPurchaseError(check);
      await this.recovery.recover(check, booking.payment);
      return undefined;
    }
    if (check.resp.length && !(await this.handleSimilarBooking(check.resp))) return undefined;

    const end = await this.send(booking);
    if (end?.type !== HotelCheckoutActions.bookHotelFailure.type) return undefined;
    this.analytics.logPurchaseError(end);
    if (!isRefusal(end)) await this.recovery.recoverUnknown();
    else if (this.exit.isLeft()) await this.recovery.recoverElsewhere(end);
    else if (end.error?.price_changed) return this.priceChange.handleBookingPriceChange(end.error);
    // The answer counts for the next slide.
    else if (end.error?.error_code === 'BOOKING_IN_PROGRESS') await this.handleSimilarBooking(check.resp);
    else await this.recovery.recover(end, booking.payment);
    return undefined;
  }

  /** The check needs its number. */
  private async hasHotel(): Promise<boolean> {
    const hotel = this.bookedRoom.hotel() ?? (await this.waiting.for(this.bookedRoom.findHotel()));
    if (!hotel && !this.exit.isLeft())
      await this.alertHelper.tellFailure(reasonOf(this.bookedRoom.hotelFailure()?.error));
    return !!hotel;
  }

  private findSimilarBookings() {
    return this.outcomes.of(
      HotelCheckoutActions.checkDuplicateBooking({ params: this.getDuplicateBookingParams() }),
      HotelCheckoutActions.checkDuplicateBookingSuccess,
      HotelCheckoutActions.checkDuplicateBookingFailure,
    );
  }

  private send(booking: HotelBooking) {
    if (booking.saveCard) this.payment.storeCard();
    const outcome = this.outcomes.of(
      HotelCheckoutActions.bookHotel({
        params: reservationRequest({ ...booking, allowRepeatBooking: this.allowRepeatBooking }),
        coTravelers: booking.coTravelers.length ? booking.coTravelers : null,
        remoteConfigParams: this.homeCard(),
        bestPriceCar: 0,
      }),
      HotelCheckoutActions.bookHotelSuccess,
      HotelCheckoutActions.bookHotelFailure,
    );
    this.store.dispatch(UTMParamsActions.clearUTMParams());
    this.allowRepeatBooking = false;
    return outcome;
  }

  /** Whether the member books all the same. */
  private async handleSimilarBooking(similarBookings: SimilarBooking[]): Promise<boolean> {
    const answer = await this.dialogues.open(loadSimilarBooking(), {
      heading: _('duplicate_booking_title'),
      inputs: { similarBookings },
    });
    this.allowRepeatBooking = answer === true;
    return this.allowRepeatBooking;
  }

  private booking(seen: PricedRoom): HotelBooking {
    const { checkin, checkout } = this.bookedRoom.params;
    return {
      ...this.bookedRoom.offer()!,
      ...seen,
      ...this.visit.names(),
      checkin,
      checkout,
      guests: this.guests.guests(),
      coTravelers: this.guests.coTravelers(),
      insured: this.insurance.insured(),
      payment: this.payment.information(),
      saveCard: this.payment.saveCard(),
      isBusiness: this.payment.isBusiness,
      acceptNonRefundable: this.bookedRoom.isNonRefundable() ? this.bookedRoom.acceptPolicy() : undefined,
      allowRepeatBooking: this.allowRepeatBooking,
      utm: (this.utm ??= this.store.selectSignal(selectUTMParams)()),
    };
  }

  private getDuplicateBookingParams(): DuplicateBookingParams {
    const { checkin: checkIn, checkout: checkOut } = this.bookedRoom.params;
    const names = this.guests.guests().flatMap(({ firstName, lastName }, room) => [
      [`responsableAdultFirstName${room}`, firstName],
      // The API wants the apostrophe.
      [`responsableAdultLastName'${room}`, lastName],
    ]);
    const hotel = this.bookedRoom.hotel();
    // Not every hotel has a number of its own.
    const hotelId = String(hotel?.orvo ?? hotel?.hotel_id);
    return { hotelId, checkIn, checkOut, ...Object.fromEntries(names) };
  }

  private homeCard() {
    const { fromCard, cardLocation, cardType } = this.bookedRoom.params;
    return fromCard ? { fromCard, cardLocation, cardType } : undefined;
  }
}
