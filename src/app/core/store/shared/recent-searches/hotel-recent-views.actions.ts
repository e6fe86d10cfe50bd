import { createAction } from '@ngrx/store';

export const loadHotelRecentViews = createAction('[Hotel Recent Views] Load');
export const removeInvalidHotelRecentViews = createAction('[Hotel Recent Views] Remove Invalid');
