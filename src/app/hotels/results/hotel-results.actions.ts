import { HttpParams } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { HotelSearchResponse, HotelStreamEvent } from './hotel-results.model';

/** The query of a `HotelSearch`. */
interface SearchRequest {
  params: HttpParams;
  append?: boolean;
}

/** The store keeps no results: who has searched listens to the answer. See `PageSearches`. */
export const getHotels = createAction(
  '[Hotel Results] Get Hotels',
  props<SearchRequest & { firstTimeSearch?: boolean }>(),
);
export const getHotelsSuccess = createAction(
  '[Hotel Results] Get Hotels Success',
  props<HotelSearchResponse & { append?: boolean }>(),
);
export const getHotelsFailure = createAction(
  '[Hotel Results] Get Hotels Failure',
  props<{ error: FailedResponse }>(),
);

export const getHotelsByStreaming = createAction(
  '[Hotel Results] Get Hotels By Streaming',
  props<SearchRequest>(),
);
/** One for each event. */
export const getHotelsByStreamingSuccess = createAction(
  '[Hotel Results] Get Hotels By Streaming Success',
  props<HotelStreamEvent & { searchId: null; endOfStream: boolean }>(),
);
/** It has ended before its time; the same search by page gives the whole list. */
export const getHotelsByStreamingFailure = createAction(
  '[Hotel Results] Get Hotels By Streaming Failure',
  props<SearchRequest & { error: FailedResponse }>(),
);
