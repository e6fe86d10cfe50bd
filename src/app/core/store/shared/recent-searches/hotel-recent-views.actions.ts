/*
 * Starts the loading of hotel views; its outcomes are separate API actions.
 */
import { createAction } from '@ngrx/store';

export const loadHotelRecentViews = createAction('[Hotel Recent Views] Load');
