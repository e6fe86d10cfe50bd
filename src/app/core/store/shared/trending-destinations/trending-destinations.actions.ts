import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { TrendingDestination } from './trending-destination.model';

export const loadTrendingDestinations = createAction(
  '[Trending Destinations] Load',
  props<{ lat: number | null; lng: number | null }>(),
);
export const loadTrendingDestinationsSuccess = createAction(
  '[Trending Destinations] Load Success',
  props<{ destinations: TrendingDestination[] }>(),
);
export const loadTrendingDestinationsFailure = createAction(
  '[Trending Destinations] Load Failure',
  props<FailedResponse>(),
);
