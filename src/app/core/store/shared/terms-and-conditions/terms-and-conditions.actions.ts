import { createAction, props } from '@ngrx/store';
import { Conditions } from './conditions.model';

export const loadConditions = createAction(
  '[Terms and Conditions] Load Conditions',
  props<{ conditions: Conditions }>(),
);
export const clearConditions = createAction('[Terms and Conditions] Clear Conditions');
