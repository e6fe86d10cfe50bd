/*
 * Carries the beacon's session id and its started flag to the store.
 */
import { createAction, props } from '@ngrx/store';

/** An empty text clears it. */
export const setBeaconSessionId = createAction('[Beacon] Set Session Id', props<{ sessionId: string }>());
/**
 * Changes the flag alone, whereas a new id sets both.
 */
export const setBeaconStarted = createAction(
  '[Beacon] Set Beacon Started',
  props<{ beaconStarted: boolean }>(),
);
