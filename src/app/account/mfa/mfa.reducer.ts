import { createReducer, on } from '@ngrx/store';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { MfaAnswers, MfaAttempts, MfaState } from '@app/core/store/shared/mfa/mfa.model';

const ATTEMPTS_ALLOWED = 3;

const noAnswers: MfaAnswers = {
  enrollPending: false,
  enrollSuccess: false,
  enrollError: null,
  sendCodePending: false,
  sendCodeSuccess: false,
  sendCodeError: null,
  verifyCodePending: false,
  verifyCodeSuccess: null,
  verifyCodeError: null,
};
const noAttempts: MfaAttempts = { attempts: 0, lastAttemptDate: null };
const initialState: MfaState = { ...noAnswers, requestMfa: true, ...noAttempts, isMfaModalActive: false };

/** "Fri Jan 01 2027 10:00:00 GMT+0100": without the zone's name, which follows in brackets. */
const localTime = () => new Date().toString().split(' (')[0];

export const mfaReducer = createReducer(
  initialState,

  on(MfaActions.enroll, (state) => ({ ...state, enrollPending: true })),
  on(MfaActions.enrollSuccess, (state) => ({
    ...state,
    ...noAttempts,
    enrollPending: false,
    enrollSuccess: true,
  })),
  on(MfaActions.enrollFailure, (state, { error }) => ({
    ...state,
    enrollPending: false,
    enrollError: error ?? null,
  })),

  on(MfaActions.sendCodeByEmail, MfaActions.sendCodeBySMS, (state) => ({ ...state, sendCodePending: true })),
  on(MfaActions.sendCodeSuccess, (state, { params }) => {
    const attempts = state.attempts + 1;
    return {
      ...state,
      params,
      attempts,
      lastAttemptDate: attempts === ATTEMPTS_ALLOWED ? localTime() : null,
      sendCodePending: false,
      sendCodeSuccess: true,
    };
  }),
  on(MfaActions.sendCodeFailure, (state, { error }) => ({
    ...state,
    sendCodePending: false,
    sendCodeError: error ?? null,
  })),

  on(MfaActions.verifyCode, (state) => ({ ...state, verifyCodePending: true })),
  on(MfaActions.verifyCodeSuccess, (state, { action }) => ({
    ...state,
    ...noAttempts,
    requestMfa: false,
    verifyCodePending: false,
    verifyCodeSuccess: action,
  })),
  on(MfaActions.verifyCodeFailure, (state, { error }) => ({
    ...state,
    verifyCodePending: false,
    verifyCodeError: error ?? null,
  })),

  on(MfaActions.resetMfaRequest, (state) => ({ ...state, ...noAttempts, requestMfa: true })),
  on(MfaActions.reset, ({ requestMfa, attempts, lastAttemptDate, isMfaModalActive }) => ({
    ...noAnswers,
    requestMfa,
    attempts,
    lastAttemptDate,
    isMfaModalActive,
  })),
  on(MfaActions.isMfaModalActive, (state, { isActive }) => ({ ...state, isMfaModalActive: isActive })),
);
