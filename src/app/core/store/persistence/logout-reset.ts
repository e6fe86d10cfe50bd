import { inject } from '@angular/core';
import { Actions } from '@ngrx/effects';
import { Action, MetaReducer } from '@ngrx/store';
import { defer, filter, Observable, tap } from 'rxjs';
import { AuthApiActions } from '../auth/auth.actions';
import { AuthState, signedOut } from '../auth/auth.reducer';
import { User } from '../auth/session.model';

/** The state of the features that are registered by now. */
export interface RootState {
  auth?: Partial<AuthState>;
  shared?: Record<string, unknown>;
  [feature: string]: unknown;
}

/** The slices of `shared` that outlive a session, but for what is of the member in them. */
const keptOfShared: Record<string, object> = {
  airlines: { airlinesPricingInCRS: [] },
  airports: { nearbyAirports: {} },
  appConfig: {},
  countries: {},
  device: {},
};

/** Only what is named here stays of a session that has ended. Reducers fill the gaps with their initial values. */
export function withoutMember({ auth, shared, cruises }: RootState): RootState {
  return {
    ...(auth && { auth: { auth: signedOut(auth.auth) } }),
    ...(shared && { shared: withoutMembersSlices(shared) }),
    ...(cruises ? { cruises } : {}),
  };
}

function withoutMembersSlices(shared: Record<string, unknown>): Record<string, unknown> {
  const kept = Object.entries(shared).filter(([name]) => name in keptOfShared);
  return Object.fromEntries(
    kept.map(([name, slice]) => [name, { ...(slice as object), ...keptOfShared[name] }]),
  );
}

let ending: User | null | undefined;
let ended = 0;

/** How many sessions this run has ended: an answer asked for in one of them is not the next member's. */
export function endedSessions(): number {
  return ended;
}

/**
 * Gives the action behind each end of a session, whatever it is, once the store has forgotten the member: whoever
 * holds anything of a session outside the store drops it then.
 */
export function sessionEnds(): Observable<Action> {
  const actions$ = inject(Actions);
  return defer(() => {
    let known = ended;
    return actions$.pipe(
      filter(() => known !== ended),
      tap(() => (known = ended)),
    );
  });
}

/**
 * The session record as it stood before the `logout` that is being dispatched: its effects get an empty store,
 * but the API wants the token of the session that it is to end. Ask at once; later it is forgotten.
 */
export function endingSession(): User | null | undefined {
  return ending;
}

/** A logout, or a login or registration as somebody else: nothing of the member before is the next one's. */
export function endsSession(state: RootState | undefined, action: Action): boolean {
  const { type, user } = action as Action & { user?: User };
  if (type === AuthApiActions.logout.type) return true;
  const heldId = state?.auth?.auth?.user?.member?.id;
  const begins = type === AuthApiActions.loginSuccess.type || type === AuthApiActions.registerSuccess.type;
  return begins && !!heldId && heldId !== user?.member?.id;
}

export const logoutMetaReducer: MetaReducer = (reducer) => (state: RootState | undefined, action) => {
  if (!state || !endsSession(state, action)) return reducer(state, action);
  ended++;
  ending = state.auth?.auth?.user;
  queueMicrotask(() => (ending = null));
  return reducer(withoutMember(state), action);
};
