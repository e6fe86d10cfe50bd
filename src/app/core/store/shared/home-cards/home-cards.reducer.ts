/*
 * Holds the two home cards in separate states, each with its own request status. Both are built by
 * `requestReducer` from a request, success and failure action, and the success puts the card into
 * the state. The abandoned checkout can also be dropped, which empties the card but leaves `error`
 * and `pending` alone.
 */
import { on } from '@ngrx/store';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as AbandonHotelCardActions from './abandon-hotel-card.actions';
import { AbandonHotelCard, NeedARoomCard } from './home-card.model';
import * as NeedARoomCardActions from './need-a-room-card.actions';

export interface AbandonHotelCardState extends RequestState {
  /**
   * An answer without `hotel_name` is stored as an object too, so a check for null does not tell
   * whether there is a checkout to show.
   */
  card: AbandonHotelCard | null;
}

export interface NeedARoomCardState extends RequestState {
  card: NeedARoomCard | null;
}

const initialState = { error: null, pending: false, card: null };

export const abandonHotelCardReducer = requestReducer(
  initialState as AbandonHotelCardState,
  {
    request: AbandonHotelCardActions.getAbandonHotelCard,
    success: AbandonHotelCardActions.getAbandonHotelCardSuccess,
    failure: AbandonHotelCardActions.getAbandonHotelCardFailure,
    answer: ({ card }) => ({ card }),
  },
  on(AbandonHotelCardActions.dropAbandonHotelCard, (state) => ({ ...state, card: null })),
);

export const needARoomCardReducer = requestReducer(initialState as NeedARoomCardState, {
  request: NeedARoomCardActions.getNeedARoomCard,
  success: NeedARoomCardActions.getNeedARoomCardSuccess,
  failure: NeedARoomCardActions.getNeedARoomCardFailure,
  answer: ({ card }) => ({ card }),
});
