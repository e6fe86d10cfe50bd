/*
 * Actions for loading the demand calendar around a pair of coordinates. These may be numbers or
 * text, so convert them before calculating: `'1' + 1` gives `'11'`.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { DemandDay } from './demand-day.model';

export const loadDemandCalendar = createAction(
  '[Demand Calendar] Load Demand Calendar',
  props<{ latitude: number | string; longitude: number | string }>(),
);
export const loadDemandCalendarSuccess = createAction(
  '[Demand Calendar] Load Demand Calendar Success',
  props<{ demandCalendar: DemandDay[] }>(),
);
export const loadDemandCalendarFailure = createAction(
  '[Demand Calendar] Load Demand Calendar Failure',
  props<FailedResponse>(),
);
