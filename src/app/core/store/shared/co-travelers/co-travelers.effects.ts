import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as CoTravelerAddActions from './co-traveler-add.actions';
import * as CoTravelerUpdateMemberActions from './co-traveler-update-member.actions';
import * as CoTravelersActions from './co-travelers.actions';
import { ShareItineraryService } from './share-itinerary.service';

@Injectable()
export class CoTravelersEffects {
  private readonly shareItineraryService = inject(ShareItineraryService);

  readonly loadCoTravelers$ = requestEffect({
    on: CoTravelersActions.getCoTravelers,
    call: ({ itineraryId }) => this.shareItineraryService.getCoTravelers(itineraryId),
    success: (response) => CoTravelersActions.getCoTravelersSuccess({ response }),
    failure: CoTravelersActions.getCoTravelersFailure,
  });
}

@Injectable()
export class RemoveCoTravelerEffects {
  private readonly shareItineraryService = inject(ShareItineraryService);

  readonly removeCoTravelerItinerary$ = requestEffect({
    on: CoTravelersActions.removeFromItinerary,
    call: ({ shareItineraryCode }) =>
      this.shareItineraryService.removeCoTravelerFromItinerary(shareItineraryCode),
    success: (response) => CoTravelersActions.removeFromItinerarySuccess({ response }),
    failure: CoTravelersActions.getCoTravelersFailure,
  });
}

@Injectable()
export class AddCoTravelerEffects {
  private readonly shareItineraryService = inject(ShareItineraryService);

  readonly addCoTraveler$ = requestEffect({
    on: CoTravelerAddActions.addCoTraveler,
    call: ({ params }) => this.shareItineraryService.addSharedItinerary(params),
    success: (response, { params }) => CoTravelerAddActions.addCoTravelerSuccess({ response, params }),
    failure: CoTravelerAddActions.addCoTravelerFailure,
  });
}

@Injectable()
export class UpdateCoTravelerMemberEffects {
  private readonly shareItineraryService = inject(ShareItineraryService);

  readonly updateCoTravelerMember$ = requestEffect({
    on: CoTravelerUpdateMemberActions.updateCoTravelerMember,
    call: ({ shareCode }) => this.shareItineraryService.addMemberToItinerary(shareCode),
    success: (response) => CoTravelerUpdateMemberActions.updateCoTravelerMemberSuccess({ response }),
    failure: CoTravelerUpdateMemberActions.updateCoTravelerMemberFailure,
  });
}
