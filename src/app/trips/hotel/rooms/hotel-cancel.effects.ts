/*
 * Sends the cancellation of a room or of a whole stay to the API, and takes back a stay's campaign
 * nights once the stay is cancelled. The two run apart: the nights do not wait for the answer to
 * the cancellation, but for a reservation loaded after the request that says so.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { distinct, filter, map, mergeMap, Observable, take, tap } from 'rxjs';
import { reports } from '@app/core/services/reports';
import { requestEffect } from '@app/core/store/request-effect';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { ReservationsService } from '@app/trips/reservations.service';
import { CampaignNightsService } from '../follow-up/campaign-nights.service';
import { getHotelItinerarySuccess } from '../hotel-itinerary.actions';
import * as HotelCancelActions from './hotel-cancel.actions';

@Injectable()
export class HotelCancelEffects {
  private readonly actions$ = inject(Actions);
  private readonly campaignNights = inject(CampaignNightsService);
  private readonly reservationsService = inject(ReservationsService);
  /**
   * Must stand above withdrawNights$: fields are set in order, and createEffect builds its stream
   * at once, with this function in it.
   */
  private readonly withdraw = reports((itineraryId: string) => this.campaignNights.withdraw(itineraryId));

  readonly cancelRoom$ = this.cancellation(HotelCancelActions.cancelRoom);
  readonly cancelItinerary$ = this.cancellation(HotelCancelActions.cancelItinerary);

  /** A campaign counts the nights until no room is left: only the reservation tells, also when an answer got lost. */
  readonly withdrawNights$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(HotelCancelActions.cancelRoom, HotelCancelActions.cancelItinerary),
        mergeMap(({ params }) => this.isGivenUp(params.id)),
        distinct(),
        tap(this.withdraw),
      ),
    { dispatch: false },
  );

  /**
   * Waits for one stay, beginning with the request to cancel. Cancelling two rooms of a stay one
   * by one starts two waits; both end with the same reservation, and distinct lets only the first
   * id through, so the nights are withdrawn once. Both ids must be in the form that
   * clearPropertyId gives, or they would never match.
   */
  private isGivenUp(id: string): Observable<string> {
    return this.actions$.pipe(
      ofType(getHotelItinerarySuccess),
      filter(({ hotelItinerary }) => hotelItinerary.local_status === 'CANCELLED'),
      map(({ hotelItinerary }) => clearPropertyId(hotelItinerary.itinerary_id)),
      filter((cancelled) => cancelled === id),
      take(1),
    );
  }

  private cancellation(on: typeof HotelCancelActions.cancelRoom | typeof HotelCancelActions.cancelItinerary) {
    return requestEffect({
      on,
      call: ({ params }) => this.reservationsService.cancelHotelReservation(params),
      success: HotelCancelActions.cancelSuccess,
      failure: HotelCancelActions.cancelFailure,
    });
  }
}
