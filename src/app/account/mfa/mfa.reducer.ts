import { createReducer, on } from '@ngrx/store';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { MfaState } from '@app/core/store/shared/mfa/mfa.model';

const ATTEMPTS_ALLOWED = 3;

const noAttempts = { attempts: 0, lastAttemptDate: null };
const initialState: MfaState = { requestMfa: true, ...noAttempts, isMfaModalActive: false };

/** "Fri Jan 01 2027 10:00:00 GMT+0100": without the zone's name, which follows in brackets. */
const localTime = () => new Date().toString().split(' (')[0];

export const mfaReducer = createReducer(
  initialState,
  on(MfaActions.sendCodeSuccess, (state) => {
    const attempts = state.attempts + 1;
    return { ...state, attempts, lastAttemptDate: attempts === ATTEMPTS_ALLOWED ? localTime() : null };
  }),
  on(MfaActions.enrollSuccess, (state) => ({ ...state, ...noAttempts })),
  on(MfaActions.verifyCodeSuccess, (state) => ({ ...state, ...noAttempts, requestMfa: false })),
  on(MfaActions.resetMfaRequest, (state) => ({ ...state, ...noAttempts, requestMfa: true })),
  on(MfaActions.isMfaModalActive, (state, { isActive }) => ({ ...state, isMfaModalActive: isActive })),
);
