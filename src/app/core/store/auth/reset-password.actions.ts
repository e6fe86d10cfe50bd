import { createAction, props } from '@ngrx/store';
import { CodeCheckError } from '@app/core/store/shared/mfa/mfa.model';

/** The new password was not taken, because the code that allowed one has run out. */
export const codeRefused = createAction(
  '[Reset Password] Code Refused',
  props<{ refusal: CodeCheckError }>(),
);
