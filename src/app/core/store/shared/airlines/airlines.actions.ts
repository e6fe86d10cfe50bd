/*
 * Two independent requests, each with a success and a failure: the list of airlines, and the codes
 * of those priced in the reservation system for one airline. The effects answer the requests, and
 * one reducer keeps both results.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { Airline } from './airline.model';

/**
 * Without an argument the service marks the request as background work; true leaves that mark out.
 */
export const loadAirlines = createAction('[Airlines] Load Airlines', (isAwaited = false) => ({ isAwaited }));
export const loadAirlinesSuccess = createAction(
  '[Airlines] Load Airlines Success',
  props<{ airlines: Airline[] }>(),
);
export const loadAirlinesFailure = createAction('[Airlines] Load Airlines Failure', props<FailedResponse>());

export const LoadAirlinesPricingInCRS = createAction(
  '[Airlines] Load Airlines Pricing In CRS',
  props<{ employeeAirlineCode: string }>(),
);
export const LoadAirlinesPricingInCRSSuccess = createAction(
  '[Airlines] Load Airlines Pricing In CRS Success',
  props<{ airlinesPricingInCRS: string[] }>(),
);
export const LoadAirlinesPricingInCRSFailure = createAction(
  '[Airlines] Load Airlines Pricing In CRS Failure',
  props<FailedResponse>(),
);
