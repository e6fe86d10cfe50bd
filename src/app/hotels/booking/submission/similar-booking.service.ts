import { inject, Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { OutcomeService } from '@app/core/store/outcome.service';
import { BookedRoomService } from '../booked-room.service';
import { CheckoutGuestsService } from '../guests/checkout-guests.service';
import { DuplicateBookingParams, SimilarBooking } from '../hotel-booking.model';
import * as HotelCheckoutActions from '../hotel-checkout.actions';

const loadSimilarBooking = () => import('./similar-booking.component').then((m) => m.SimilarBookingComponent);

/** Finds what the member has booked already for the same days, and asks whether to book all the same. */
@Injectable()
export class SimilarBookingService {
  private readonly outcomes = inject(OutcomeService);
  private readonly dialogues = inject(DialogueService);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly guests = inject(CheckoutGuestsService);

  /** The member has agreed to it, for the next try. */
  allowRepeatBooking = false;

  constructor() {
    inject(BackgroundService).fetchAhead(loadSimilarBooking);
  }

  find() {
    return this.outcomes.of(
      HotelCheckoutActions.checkDuplicateBooking({ params: this.getDuplicateBookingParams() }),
      HotelCheckoutActions.checkDuplicateBookingSuccess,
      HotelCheckoutActions.checkDuplicateBookingFailure,
    );
  }

  /** Whether the member books all the same. */
  async handleSimilarBooking(similarBookings: SimilarBooking[]): Promise<boolean> {
    const answer = await this.dialogues.open(loadSimilarBooking(), {
      heading: _('duplicate_booking_title'),
      inputs: { similarBookings },
    });
    this.allowRepeatBooking = answer === true;
    return this.allowRepeatBooking;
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
}
