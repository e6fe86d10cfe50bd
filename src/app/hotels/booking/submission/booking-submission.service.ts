/*
 * Turns one submission into a chain of tries. A try settles the hotel and the consent to pay over
 * time, looks for similar bookings, sends the order through the checkout service and acts on how
 * it ends. It works with the priced room as it stood at the start, and only a price change can
 * hand a new one to the next try. The consent to a repeated booking lives in the similar-booking
 * service, which sending reads and then resets. The UTM parameters stay in a field here, because
 * sending clears them from the store.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { answerOf } from '@app/core/store/outcome.service';
import { UTMParamsActions } from '@app/core/store/shared/shared.actions';
import { selectUTMParams } from '@app/core/store/shared/shared.selectors';
import { UTMParams } from '@app/core/store/shared/utm-params/utm-params.model';
import { stripPropertyId } from '@app/hotels/card/property-id';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { BestPriceCarService } from '../best-price-car.service';
import { BookedRoomService } from '../booked-room.service';
import { PricedRoom } from '../booking-sums';
import { CheckoutPricesService } from '../checkout-prices.service';
import { PriceChangeService } from '../comparison/price-change.service';
import { CheckoutGuestsService } from '../guests/checkout-guests.service';
import { HotelBooking, refusedBy } from '../hotel-booking.model';
import { HotelCheckoutAnalyticsService } from '../hotel-checkout-analytics.service';
import * as HotelCheckoutActions from '../hotel-checkout.actions';
import { PayOverTimeService } from '../payment/pay-over-time.service';
import { reservationRequest } from '../reservation-request';
import { reservationPage } from './reservation-page';
import { BookingRecoveryService } from './booking-recovery.service';
import { CheckoutVisitService } from './checkout-visit.service';
import { SimilarBookingService } from './similar-booking.service';

/** Books: from the slide to the reservation, or to what follows when it is refused. */
@Injectable()
export class BookingSubmissionService {
  private readonly store = inject(Store);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly bestPriceCar = inject(BestPriceCarService);
  private readonly guests = inject(CheckoutGuestsService);
  private readonly card = inject(CheckoutCard);
  private readonly payOverTime = inject(PayOverTimeService);
  private readonly prices = inject(CheckoutPricesService);
  private readonly priceChange = inject(PriceChangeService);
  private readonly recovery = inject(BookingRecoveryService);
  private readonly similarBooking = inject(SimilarBookingService);
  private readonly visit = inject(CheckoutVisitService);
  private readonly checkout = inject(CheckoutService);
  private readonly analytics = inject(HotelCheckoutAnalyticsService);

  private readonly order = answerOf(
    HotelCheckoutActions.bookHotelSuccess,
    HotelCheckoutActions.bookHotelFailure,
  );

  /** With which the member came. The first try takes them from the store, for all that follow. */
  private utm?: UTMParams;

  /** `missingStep` is what the checkout lacks: a new rate may ask for more than the old one. */
  submit(missingStep: () => unknown): Promise<void> {
    // `book` gives undefined at every end except a price change, so the loop goes round only with
    // a new priced room. `missingStep` is asked before each try, the first included, and a truthy
    // answer stops before anything is sent.
    return this.checkout.submit(async () => {
      let seen = this.prices.priced();
      while (seen && !missingStep()) seen = await this.book(seen);
    });
  }

  /** What the member has seen counts, whatever comes meanwhile. Gives the new price at which they book again. */
  private async book(seen: PricedRoom): Promise<PricedRoom | undefined> {
    // Built before the first wait, so that a change of guests, card or price during the waits
    // below does not slip into this order.
    const wanted = this.booking(seen);
    // The order matters: without a hotel the member is not asked to approve anything. A falsy
    // answer from either ends the try.
    const booking = (await this.hasHotel()) && (await this.payOverTime.approve(wanted));
    if (!booking) return undefined;

    // Asked anew in every try, so a try after a price change also sees what has been booked since.
    const check = await this.checkout.waitFor(this.similarBooking.find());
    // Whoever has left by now has booked nothing.
    if (!check || this.checkout.isLeft()) return undefined;
    // Without an answer to the check nothing is ordered, since a double booking could not be ruled
    // out.
    if (check.type === HotelCheckoutActions.checkDuplicateBookingFailure.type) {
      this.analytics.logPurchaseError(check);
      await this.recovery.recover(check, booking.payment);
      return undefined;
    }
    // An empty list skips the question. Otherwise only a plain yes goes on, and it also sets the
    // flag that `send` puts into the request.
    if (check.resp.length && !(await this.similarBooking.handleSimilarBooking(check.resp))) return undefined;

    const end = await this.send(booking);
    // A booking that was made needs nothing more here: `leadsTo` in `send` has already said where
    // it leads.
    if (!end || end.how === 'made') return undefined;
    // Only 'refused' makes the failure worth sorting by its error; other ends leave open whether a
    // booking exists. Among the refusals, having left comes first, so that the price change and
    // the similar-booking dialogue are kept for a checkout that is still open.
    const { how, failure } = end;
    this.analytics.logPurchaseError(failure);
    // The booking may have been made all the same, and have used them.
    if (how !== 'refused') this.prices.loadCredits();
    else if (this.checkout.isLeft()) await this.recovery.recoverElsewhere(failure);
    else if (failure.error.price_changed)
      return this.priceChange.handleBookingPriceChange(failure.error, seen);
    // The answer counts for the next slide.
    else if (failure.error.error_code === 'BOOKING_IN_PROGRESS')
      await this.similarBooking.handleSimilarBooking(check.resp);
    else await this.recovery.recover(failure, booking.payment);
    // Tells the loop in `submit` to stop. After a recovery or an unknown outcome the member has to
    // submit again.
    return undefined;
  }

  /** The check needs its number. */
  private async hasHotel(): Promise<boolean> {
    // A hotel that is already loaded is taken without a wait; only otherwise is it looked up.
    const hotel = this.bookedRoom.hotel() ?? (await this.checkout.waitFor(this.bookedRoom.findHotel()));
    // No message for whoever has left. The reason is read after the wait, when the lookup has had
    // its chance to fail.
    if (!hotel && !this.checkout.isLeft())
      await this.alertHelper.tellFailure(reasonOf(this.bookedRoom.hotelFailure()?.error));
    return !!hotel;
  }

  /**
   * Takes the consent from the service and not from `booking`, which was built before the question
   * was asked. If it holds false and the member then answers "Book Anyway", the spread is
   * overridden and the request says true.
   */
  private send(booking: HotelBooking) {
    const { allowRepeatBooking } = this.similarBooking;
    if (booking.saveCard) this.card.storeOnce();
    const request = HotelCheckoutActions.bookHotel({
      params: reservationRequest({ ...booking, allowRepeatBooking }),
      coTravelers: booking.coTravelers.length ? booking.coTravelers : null,
      remoteConfigParams: this.homeCard(),
      bestPriceCar: this.bestPriceCar.rate,
    });
    // Not awaited: the two lines after it run while the payment is still under way, and the caller
    // gets the promise.
    const end = this.checkout.pay({
      order: () => this.order(request),
      refusedBy,
      name: this.bookedRoom.hotel()?.name,
      // The same request that was sent decides the parameters of the page, so the page agrees with
      // the order even if the checkout has changed since.
      leadsTo: ({ resp }) => ({
        ...reservationPage(resp, request),
        news: this.translate.instant(_('hotel_checkout.booked'), {
          number: stripPropertyId(resp.itinerary_id),
        }),
      }),
      // The check before the next booking finds it.
      ifUnknown: _('hotel_checkout.outcome_unknown'),
    });
    // A later try still sends the parameters, since `booking` has put them into `utm` before this
    // point.
    this.store.dispatch(UTMParamsActions.clearUTMParams());
    // The consent holds for one order. If this one is refused for a changed price, the next try
    // starts with false and asks again when the check finds something.
    this.similarBooking.allowRepeatBooking = false;
    return end;
  }

  /**
   * Later spreads win, so what the member has seen overrides the same fields of the offer. The
   * offer has to be loaded by now: spreading undefined would raise no error and just leave its
   * fields out. Names of the visit are those that have arrived up to this moment.
   */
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
      insured: seen.insured ?? [],
      payment: this.card.information(),
      saveCard: this.card.saveCard(),
      isBusiness: this.bookedRoom.isBusiness,
      acceptNonRefundable: this.bookedRoom.isNonRefundable() ? this.bookedRoom.acceptPolicy() : undefined,
      allowRepeatBooking: this.similarBooking.allowRepeatBooking,
      utm: (this.utm ??= this.store.selectSignal(selectUTMParams)()),
    };
  }

  /**
   * `fromCard` decides alone: without it nothing is sent, even if the other two are set.
   */
  private homeCard() {
    const { fromCard, cardLocation, cardType } = this.bookedRoom.params;
    return fromCard ? { fromCard, cardLocation, cardType } : undefined;
  }
}
