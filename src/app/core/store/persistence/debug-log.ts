/* eslint-disable no-console */
import { MetaReducer } from '@ngrx/store';
import { masked } from '@app/core/privacy/masked';

/** Logs every action with the state before and after it, but no secrets. */
export const debugMetaReducer: MetaReducer = (reducer) => (state, action) => {
  const next = reducer(state, action);
  console.groupCollapsed(action.type);
  console.log('prev state', masked(state));
  console.log('action', masked(action));
  console.log('next state', masked(next));
  console.groupEnd();
  return next;
};
