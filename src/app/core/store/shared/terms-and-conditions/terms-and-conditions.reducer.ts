import { createReducer, on } from '@ngrx/store';
import { Conditions } from './conditions.model';
import * as TermsAndConditionsActions from './terms-and-conditions.actions';

export interface TermsAndConditionsState {
  conditions: Conditions | null;
}

const initialState: TermsAndConditionsState = { conditions: null };

export const termsAndConditionsReducer = createReducer(
  initialState,
  on(TermsAndConditionsActions.loadConditions, (_, { conditions }) => ({ conditions })),
  on(TermsAndConditionsActions.clearConditions, () => initialState),
);
