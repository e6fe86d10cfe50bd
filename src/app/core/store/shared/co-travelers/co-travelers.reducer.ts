import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as CoTravelerAddActions from './co-traveler-add.actions';
import { CoTravelerInvitation, CoTravelerInvitations } from './co-traveler.model';
import * as CoTravelersActions from './co-travelers.actions';

export interface CoTravelerAddState extends RequestState {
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

export const coTravelerAddReducer = requestReducer(
  { error: null, pending: false, openInvitations: {} } as CoTravelerAddState,
  {
    request: CoTravelerAddActions.addCoTraveler,
    success: CoTravelerAddActions.addCoTravelerSuccess,
    failure: CoTravelerAddActions.addCoTravelerFailure,
    answer: ({ params }, state) => openWith(state, params, []),
  },
  on(CoTravelerAddActions.addCoTraveler, (state, { params }) =>
    params.source ? state : { ...state, ...openWith(state, params) },
  ),
  // Without an answer they may have been invited all the same. Who is removed then is not missing.
  on(CoTravelersActions.removeFromItinerary, (state) => ({ ...state, openInvitations: {} })),
);
