import { createAction } from '@ngrx/store';

/** Counts the look-ups that found no account. */
export const addAttempt = createAction('[Forgot Password] Add Attempt');
export const resetAttempts = createAction('[Forgot Password] Reset Attempts');
