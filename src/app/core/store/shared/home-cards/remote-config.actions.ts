/*
 * Two signals without payload: home cards loaded, and that mark cleared.
 */
import { createAction } from '@ngrx/store';

export const homeCardsLoaded = createAction('[Remote Config] Home cards Loaded');
export const clearHomeCardsLoaded = createAction('[Remote Config] Clear Home cards Loaded');
