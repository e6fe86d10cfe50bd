import { createAction, props } from '@ngrx/store';
import { User } from './session.model';

export const firstTimeLogin = createAction(
  '[First Time Login Page] First Time Login',
  props<{ credentials: object; user: User }>(),
);
export const clear = createAction('[First Time Login] Clear');
