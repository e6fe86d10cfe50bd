/*
 * Runs short lists of actions through a reducer made by `requestReducer` and compares the final
 * state. The slice has a data field and a flag, so that the cases show both what a new request or
 * a failure changes and what it leaves alone.
 */
import { Action, createAction, on, props } from '@ngrx/store';
import { ApiError } from '@app/core/http/failed-response';
import { requestReducer, RequestState } from './request-reducer';

const load = createAction('[Test] Load');
const loaded = createAction('[Test] Loaded', props<{ city: string }>());
/**
 * The error is optional, as a failure may come without one; the reducer then stores null, not
 * undefined.
 */
const failed = createAction('[Test] Failed', props<{ error?: ApiError }>());
const clear = createAction('[Test] Clear');

interface CityState extends RequestState {
  city: string | null;
  isKnown: boolean;
}
const none: CityState = { error: null, pending: false, city: null, isKnown: false };
const reducer = requestReducer(
  none,
  {
    request: load,
    success: loaded,
    failure: failed,
    asked: { isKnown: false },
    // Only a success sets `city`. After Rome, another `load` resets `isKnown` through `asked`, but
    // the city stays.
    answer: ({ city }) => ({ city, isKnown: true }),
    failed: { isKnown: false },
  },
  on(clear, () => none),
);

const rome = { ...none, city: 'Rome', isKnown: true };
const error = { error_code: 'Refused' };

it.each<[string, Action[], CityState]>([
  ['waits', [load()], { ...none, pending: true }],
  ['holds the answer', [load(), loaded({ city: 'Rome' })], rome],
  [
    'keeps it while it asks again',
    [loaded({ city: 'Rome' }), load()],
    { ...rome, pending: true, isKnown: false },
  ],
  [
    'keeps it beside a failure',
    [loaded({ city: 'Rome' }), load(), failed({ error })],
    { ...rome, error, isKnown: false },
  ],
  ['forgets the failure with the next answer', [failed({ error }), loaded({ city: 'Rome' })], rome],
  ['knows a failure without a body', [load(), failed({})], none],
  ['follows further actions', [loaded({ city: 'Rome' }), clear()], none],
])('a slice that follows a request %s', (_case, actions, expected) => {
  // Starting from undefined makes the reducer fall back on its initial state, as it does when a
  // store starts.
  expect(actions.reduce<CityState | undefined>(reducer, undefined)).toEqual(expected);
});
