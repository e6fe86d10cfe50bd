import { MetaReducer } from '@ngrx/store';

/** One error in a reducer would end the store, and no button would do anything any more. */
export const errorMetaReducer: MetaReducer = (reducer) => (state, action) => {
  try {
    return reducer(state, action);
  } catch (error) {
    reportError(error);
    return state;
  }
};
