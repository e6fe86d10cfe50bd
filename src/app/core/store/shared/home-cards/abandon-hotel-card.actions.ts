/*
 * Carries the card of an abandoned hotel checkout from request to answer, and lets it be dropped
 * without a request.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AbandonHotelCard } from './home-card.model';

export const getAbandonHotelCard = createAction('[Abandon Hotel Card] Get');
export const getAbandonHotelCardSuccess = createAction(
  '[Abandon Hotel Card] Get Success',
  props<{ card: AbandonHotelCard }>(),
);
/**
 * Takes the failed response unwrapped, so the creator itself can serve as `failure` handler.
 */
export const getAbandonHotelCardFailure = createAction(
  '[Abandon Hotel Card] Get Failure',
  props<FailedResponse>(),
);
/** The member has booked. */
export const dropAbandonHotelCard = createAction('[Abandon Hotel Card] Drop');
