import { createAction, props } from '@ngrx/store';

/** The API has refused to save this address, since another account holds it. */
export const emailTaken = createAction('[Unlink Email] Email Taken', props<{ memberEmail: string }>());
