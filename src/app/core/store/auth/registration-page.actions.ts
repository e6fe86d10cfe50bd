import { createAction, props } from '@ngrx/store';

export const register = createAction('[Registration Page] Register', props<{ credentials: object }>());
export const reset = createAction('[Registration Page] Reset');
