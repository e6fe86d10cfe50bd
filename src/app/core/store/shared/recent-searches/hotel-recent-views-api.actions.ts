/*
 * The two outcomes of loading hotel views, dispatched by HotelRecentViewsEffects and taken up by
 * hotelRecentViewsReducer, which filters the list.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { RecentHotelView } from './recent-search.model';

export const loadSuccess = createAction(
  '[Hotels Recent Views/API] Load Success',
  props<{ destinations: RecentHotelView[] }>(),
);
export const loadFailure = createAction('[Hotels Recent Views/API] Load Failure', props<FailedResponse>());
