import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { OutcomeService } from '@app/core/store/outcome.service';
import { UTMParamsActions } from '@app/core/store/shared/shared.actions';
import { selectUTMParams } from '@app/core/store/shared/shared.selectors';
import { BookedRoomService } from '../booked-room.service';
import { CheckoutPricesService } from '../checkout-prices.service';
import { CheckoutGuestsService } from '../guests/checkout-guests.service';
import { DuplicateBookingParams, HotelBooking, SimilarBooking } from '../hotel-booking.model';
import * as HotelCheckoutActions from '../hotel-checkout.actions';
import { CheckoutPaymentService } from '../payment/checkout-payment.service';
import { PayOverTimeService } from '../payment/pay-over-time.service';
import { reservationRequest } from '../reservation-request';
import { BookingRecoveryService } from './booking-recovery.service';

/** What outside services call this visit. */
type Visit = Pick<HotelBooking, 'riskifiedSid' | 'smartlookUrl' | 'nativeUserAgent'>;

/** Books: from the slide to the reservation, or to what follows when it is refused. */
@Injectable()
export class BookingSubmissionService {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly dialogues = inject(DialogueService);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly guests = inject(CheckoutGuestsService);
  private readonly payment = inject(CheckoutPaymentService);
  private readonly payOverTime = inject(PayOverTimeService);
  private readonly prices = inject(CheckoutPricesService);
  private readonly recovery = inject(BookingRecoveryService);
  private readonly utm = this.store.selectSignal(selectUTMParams)();

  /** Set as the outside services answer. */
  readonly visit = signal<Visit>({});
  /** The API has the word. */
  readonly isPending = signal(false);
  private isBusy = false;
  private allowRepeatBooking = false;

  async submit(): Promise<void> {
    if (this.isBusy) return;
    this.isBusy = true;
    try {
      while (await this.book());
    } finally {
      this.isBusy = false;
      this.isPending.set(false);
    }
  }

  /** Tells whether to try again. */
  private async book(): Promise<boolean> {
    const booking = await this.payOverTime.approve(this.booking());
    if (!booking) return false;

    this.isPending.set(true);
    const check = await this.outcomes.of(
      HotelCheckoutActions.checkDuplicateBooking({ params: this.getDuplicateBookingParams() }),
      HotelCheckoutActions.checkDuplicateBookingSuccess,
      HotelCheckoutActions.checkDuplicateBookingFailure,
    );
    if (!check) return false;
    if (check.type === HotelCheckoutActions.checkDuplicateBookingFailure.type) {
      this.isPending.set(false);
      return this.recovery.recover(check);
    }
    if (check.resp.length && !(await this.handleSimilarBooking(check.resp))) return false;

    this.isPending.set(true);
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
    const end = await outcome;
    this.isPending.set(false);
    return end?.type === HotelCheckoutActions.bookHotelFailure.type && this.recovery.recover(end);
  }

  /** Whether the member books all the same. */
  private async handleSimilarBooking(similarBookings: SimilarBooking[]): Promise<boolean> {
    this.isPending.set(false);
    const answer = await this.dialogues.open(
      import('./similar-booking.component').then((m) => m.SimilarBookingComponent),
      { heading: _('duplicate_booking_title'), inputs: { similarBookings } },
    );
    return (this.allowRepeatBooking = answer === true);
  }

  private booking(): HotelBooking {
    const { checkin, checkout } = this.bookedRoom.params;
    return {
      ...this.prices.priced()!,
      ...this.bookedRoom.offer()!,
      ...this.visit(),
      checkin,
      checkout,
      guests: this.guests.guests(),
      coTravelers: this.guests.coTravelers(),
      insured: this.prices.insured(),
      payment: this.payment.information(),
      saveCard: this.payment.saveCard(),
      isBusiness: this.payment.isBusiness,
      acceptNonRefundable: this.bookedRoom.isNonRefundable() ? this.bookedRoom.acceptPolicy() : undefined,
      allowRepeatBooking: this.allowRepeatBooking,
      utm: this.utm,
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
