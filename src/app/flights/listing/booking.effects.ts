/*
 * Turns three listing actions into calls of FlightBookingService, and what comes back into a
 * success or failure action. Each effect hands fields of its action to one service method, so a
 * further argument has to be added to the action's props, here and to the service.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { FlightBookingService } from '@app/flights/booking/flight-booking.service';
import * as ListingActions from './listing.actions';

@Injectable()
export class BookingEffects {
  private readonly flightBookingService = inject(FlightBookingService);

  /**
   * The failure creator goes in bare, since its props are the FailedResponse itself; the two
   * effects below wrap theirs in `error`.
   */
  readonly booking$ = requestEffect({
    on: ListingActions.getBooking,
    // This action spells the key `toolkey`, the other two `toolKey`.
    call: ({ toolkey, searchId, params }) => this.flightBookingService.get(toolkey, searchId, params),
    success: (data) => ListingActions.getBookingSuccess({ data }),
    failure: ListingActions.getBookingFailure,
  });

  readonly cancel$ = requestEffect({
    on: ListingActions.cancelListing,
    call: ({ toolKey, listingId }) => this.flightBookingService.deleteBooking(toolKey, listingId),
    success: (cancel) => ListingActions.cancelListingSuccess({ cancel }),
    failure: (error) => ListingActions.cancelListingFailure({ error }),
  });

  readonly modify$ = requestEffect({
    on: ListingActions.modifyListing,
    call: ({ toolKey, listingId, listingHash }) =>
      this.flightBookingService.modify(toolKey, listingId, listingHash),
    success: (modify) => ListingActions.modifyListingSuccess({ modify }),
    failure: (error) => ListingActions.modifyListingFailure({ error }),
  });
}
