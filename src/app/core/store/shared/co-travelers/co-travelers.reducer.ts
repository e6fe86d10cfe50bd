import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as CoTravelerAddActions from './co-traveler-add.actions';
import * as CoTravelerUpdateMemberActions from './co-traveler-update-member.actions';
import {
  CoTraveler,
  CoTravelerAdded,
  CoTravelerInvitation,
  CoTravelerInvitations,
  CoTravelers,
  ItineraryJoined,
} from './co-traveler.model';
import * as CoTravelersActions from './co-travelers.actions';

export interface CoTravelersState<Response> extends RequestState {
  response: Response | null;
}

const initialState = { error: null, pending: false, response: null };

export interface CoTravelerAddState extends CoTravelersState<CoTravelerAdded> {
  /** To travel along, by itinerary: what was sent and has not worked, as far as anybody knows. */
  openInvitations: Record<string, CoTravelerInvitation[]>;
}

/** What is open once these invitations are under way, or have worked: then `open` is empty. */
function openWith(
  { openInvitations: all }: CoTravelerAddState,
  { itineraryId, invitations }: CoTravelerInvitations,
  open = invitations,
): Pick<CoTravelerAddState, 'openInvitations'> {
  const sent = invitations.map(({ description }) => description);
  const others = all[itineraryId]?.filter(({ description }) => !sent.includes(description)) ?? [];
  return { openInvitations: { ...all, [itineraryId]: [...others, ...open] } };
}

export const coTravelersReducer = requestReducer(
  initialState as CoTravelersState<CoTravelers>,
  {
    request: CoTravelersActions.getCoTravelers,
    success: CoTravelersActions.getCoTravelersSuccess,
    failure: CoTravelersActions.getCoTravelersFailure,
    answer: ({ response }) => ({ response }),
  },
  on(CoTravelersActions.removeFromItinerary, (state) => ({ ...state, pending: true })),
  on(CoTravelersActions.removeFromItinerarySuccess, (state, { response: { sharedItinerary } }) => {
    const list = sharedItinerary.referee_id ? 'confirmedMembers' : 'pendingMembers';
    const others = ({ id }: CoTraveler) => id !== sharedItinerary.id;
    return {
      error: null,
      pending: false,
      response: state.response && { ...state.response, [list]: state.response[list]?.filter(others) },
    };
  }),
);

export const coTravelerAddReducer = requestReducer(
  { ...initialState, openInvitations: {} } as CoTravelerAddState,
  {
    request: CoTravelerAddActions.addCoTraveler,
    success: CoTravelerAddActions.addCoTravelerSuccess,
    failure: CoTravelerAddActions.addCoTravelerFailure,
    answer: ({ response, params }, state) => ({ response, ...openWith(state, params, []) }),
  },
  on(CoTravelerAddActions.addCoTraveler, (state, { params }) =>
    params.source ? state : { ...state, ...openWith(state, params) },
  ),
  // Without an answer they may have been invited all the same. Who is removed then is not missing.
  on(CoTravelersActions.removeFromItinerary, (state) => ({ ...state, openInvitations: {} })),
  on(CoTravelerAddActions.addCoTravelerClearErrors, (state) => ({ ...state, error: null })),
);

export const coTravelerUpdateMemberReducer = requestReducer(
  initialState as CoTravelersState<ItineraryJoined>,
  {
    request: CoTravelerUpdateMemberActions.updateCoTravelerMember,
    success: CoTravelerUpdateMemberActions.updateCoTravelerMemberSuccess,
    failure: CoTravelerUpdateMemberActions.updateCoTravelerMemberFailure,
    answer: ({ response }) => ({ response }),
  },
);
