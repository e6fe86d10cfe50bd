/*
 * Follows up new bookings, each named by one string of tool and id. `askForRating` builds that
 * string and `load` splits it again, so both must keep to the same form. `load` and `followUp` are
 * not called here but fill in the base class.
 */
import { inject, Injectable } from '@angular/core';
import { Params } from '@angular/router';
import { Store } from '@ngrx/store';
import { newFlightFollowedUp } from '@app/flights/booking/flight-checkout.actions';
import { ReviewPromptService, timeToRead } from '@app/home/app-review/review-prompt.service';
import { FollowUps } from '@app/trips/follow-up/follow-ups';
import { ReservationsService } from '@app/trips/reservations.service';
import { FlightItinerary } from '../flight-itinerary.model';
import { FlightPurchaseReportsService } from './flight-purchase-reports.service';

/** Tells the outside services of new flights, which go by "ticketing/70003". */
@Injectable({ providedIn: 'root' })
export class FlightFollowUpService extends FollowUps<FlightItinerary, void> {
  private readonly store = inject(Store);
  private readonly reservationsService = inject(ReservationsService);
  private readonly purchaseReports = inject(FlightPurchaseReportsService);
  private readonly reviewPrompt = inject(ReviewPromptService);

  /** Call it once the reservation stands, with what its page was opened with. Only a new booking leads to the question. */
  async askForRating({ toolKey, itineraryId }: Params): Promise<void> {
    // Where `take` does not grant the booking, there is no waiting and no question.
    if (!this.take(`${toolKey}/${itineraryId}`)) return;
    await timeToRead();
    await this.reviewPrompt.openAfterBooking();
  }

  protected load(booking: string) {
    // "cobus/70003" is fetched as 70003 of "ticketing"; other tools go by their own name. The
    // string itself keeps "cobus", and so do the reports.
    const [toolKey, itineraryId] = booking.split('/');
    return this.reservationsService.getFlightReservation(
      toolKey === 'cobus' ? 'ticketing' : toolKey,
      itineraryId,
    );
  }

  protected followUp(itinerary: FlightItinerary, booking: string): void {
    this.store.dispatch(newFlightFollowedUp({ booking }));
    this.purchaseReports.report(itinerary, booking);
  }
}
