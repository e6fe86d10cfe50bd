/*
 * Keeps the beacon's session id together with whether it has started.
 */
import { createReducer, on } from '@ngrx/store';
import { setBeaconSessionId, setBeaconStarted } from './beacon.actions';

export interface BeaconState {
  /**
   * Undefined until first set, and empty once cleared.
   */
  sessionId?: string;
  beaconStarted: boolean;
}

/**
 * Setting 'first' gives a started beacon, setting '' one that is not.
 */
export const beaconReducer = createReducer<BeaconState>(
  { beaconStarted: false },
  on(setBeaconSessionId, (_, { sessionId }) => ({ sessionId, beaconStarted: !!sessionId })),
  on(setBeaconStarted, (state, { beaconStarted }) => ({ ...state, beaconStarted })),
);
