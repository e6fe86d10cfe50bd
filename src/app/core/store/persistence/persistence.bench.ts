/* eslint-disable no-console */
import { Action, ActionReducer, combineReducers, INIT, MetaReducer } from '@ngrx/store';
import { it } from 'vitest';
import { authReducers } from '../auth/auth.reducer';
import { AirlinesActions, AirportsActions, DeviceActions } from '@app/core/store/shared/shared.actions';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { logoutMetaReducer } from './logout-reset';
import { StateMirror } from './state-mirror';

const airport = (code: string) => ({
  airportCode: code,
  airportName: `International Airport of ${code}`,
  city: `City of ${code}`,
  lat: '40.6413111',
  lng: '-73.7781391',
  name: `${code} - International Airport of ${code}, City of ${code}`,
  displayText: `${code} - International Airport of ${code}, City of ${code}`,
});
/**
 * The keys run from A0 to A4999. The sheer size matters: it makes the shared slice expensive to
 * write as a whole.
 */
const airports = Object.fromEntries(Array.from({ length: 5000 }, (_, i) => [`A${i}`, airport(`A${i}`)]));

const airlines = Array.from({ length: 300 }, (_, id) => ({
  id,
  code: `a${id}`,
  name: `Airline ${id}`,
  display_name: `Airline ${id} (A${id})`,
  partner: false,
  sign_in_available: true,
  sign_up_available: true,
  employee_number_required: true,
  email_domains: [`airline${id}.example`],
  blocked_domains: [],
}));

/**
 * Holds nothing and answers without delay, so no encryption is in the measured times.
 */
const nothingSecure = { read: async () => null, write: async () => undefined, remove: async () => undefined };
const mirror = new StateMirror(['auth', 'hotel', 'shared', 'profile', 'cruises'], nothingSecure);

/** Dispatches to a store that holds every airport and airline; gives the time that each dispatch took. */
function appWith(metaReducers: MetaReducer[]): (action: Action) => number {
  const features = { auth: combineReducers(authReducers), shared: combineReducers(sharedReducers) };
  // Wraps from the last to the first, so the first in the list ends up outermost: with the mirror
  // and the logout reset, an action meets the mirror first.
  const reducer: ActionReducer<object> = metaReducers.reduceRight(
    (inner, outer) => outer(inner),
    combineReducers(features) as ActionReducer<object>,
  );
  let state: object | undefined;
  const dispatch = (action: Action) => {
    const start = performance.now();
    state = reducer(state, action);
    return performance.now() - start;
  };
  // Gives the slices their initial values, on which the two lists are then loaded.
  dispatch({ type: INIT });
  dispatch(AirportsActions.loadAirportsSuccess({ airports }));
  dispatch(AirlinesActions.loadAirlinesSuccess({ airlines }));
  return dispatch;
}

/** What is left to write is written when the page is hidden. */
function timeToWrite(): number {
  // dispatchEvent returns after its listeners have run, so this covers the synchronous part of
  // writing, not what goes on after an await.
  const start = performance.now();
  document.dispatchEvent(new Event('visibilitychange'));
  return performance.now() - start;
}

function median(times: number[]): string {
  // Sorts the given array in place and takes the upper middle: index 100 of 200 times, index 10 of
  // 20.
  return `${times.sort((a, b) => a - b)[times.length >> 1].toFixed(3)} ms`;
}

it('persistence', () => {
  // Stays so for the rest of the run, so that each event from timeToWrite finds a hidden page.
  Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
  const dispatch = appWith([mirror.metaReducer, logoutMetaReducer]);
  // Gets the same small changes without a mirror. The difference of the two times is what the
  // mirror adds; a single one can even be negative, hence the median.
  const dispatchUnmirrored = appWith([logoutMetaReducer]);
  const inDispatch: number[] = [];
  const smallWrites: number[] = [];
  const largeWrites: number[] = [];

  for (let i = 0; i < 200; i++) {
    // Alternates between true and false, so that each pass changes what the one before has set.
    const small = DeviceActions.updateDarkMode({ dark_mode: i % 2 === 0 });
    inDispatch.push(dispatch(small) - dispatchUnmirrored(small));
    smallWrites.push(timeToWrite());
  }
  for (let i = 0; i < 20; i++) {
    // The copy has the same 5000 entries but is a new object, so a comparison by reference finds a
    // change.
    dispatch(AirportsActions.loadAirportsSuccess({ airports: { ...airports } }));
    largeWrites.push(timeToWrite());
  }
  console.log(`Persistence inside the dispatch of a small change: ${median(inDispatch)} (limit 1 ms)`);
  console.log(`Writing it afterwards: ${median(smallWrites)}; after new airports: ${median(largeWrites)}`);
});
