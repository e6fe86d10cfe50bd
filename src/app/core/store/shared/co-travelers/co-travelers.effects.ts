/*
 * Connects the actions for adding and removing co-travelers with the service that calls the API.
 * Each effect passes the payload of its request action to one service method and turns the outcome
 * into a success or failure action.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as CoTravelerAddActions from './co-traveler-add.actions';
import * as CoTravelersActions from './co-travelers.actions';
import { ShareItineraryService } from './share-itinerary.service';

@Injectable()
export class CoTravelersEffects {
  private readonly shareItineraryService = inject(ShareItineraryService);

  readonly removeCoTravelerItinerary$ = requestEffect({
    on: CoTravelersActions.removeFromItinerary,
    call: ({ shareItineraryCode }) =>
      this.shareItineraryService.removeCoTravelerFromItinerary(shareItineraryCode),
    success: (response) => CoTravelersActions.removeFromItinerarySuccess({ response }),
    failure: CoTravelersActions.removeFromItineraryFailure,
  });

  readonly addCoTraveler$ = requestEffect({
    on: CoTravelerAddActions.addCoTraveler,
    call: ({ params }) => this.shareItineraryService.addSharedItinerary(params),
    // The second argument is the action that started the call. Its params go along because the
    // reducer strikes the invitations by itinerary and `description`, and the answer names no
    // itinerary.
    success: (response, { params }) => CoTravelerAddActions.addCoTravelerSuccess({ response, params }),
    failure: CoTravelerAddActions.addCoTravelerFailure,
  });
}
