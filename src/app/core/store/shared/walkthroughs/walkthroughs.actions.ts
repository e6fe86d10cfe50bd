import { createAction, props } from '@ngrx/store';

export const updateWalkthrough = createAction(
  '[Walktroughs] Update Walktrough',
  props<{ name: string; value: boolean }>(),
);
