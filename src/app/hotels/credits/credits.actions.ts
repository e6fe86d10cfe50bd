/*
 * Carries no payload; `creditsReducer` takes it as its request.
 */
import { createAction } from '@ngrx/store';

export const getCredits = createAction('[Credits] Get Credits');
