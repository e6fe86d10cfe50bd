import { createAction, props } from '@ngrx/store';

export const startTutorialAction = createAction('[Tutorial Actions] Start Action');
export const tutorialActionSuccess = createAction('[Tutorial Actions] Action Completed Successfully');
export const tutorialActionFailure = createAction(
  '[Tutorial Actions] Action Failure',
  props<{ error: unknown }>(),
);
