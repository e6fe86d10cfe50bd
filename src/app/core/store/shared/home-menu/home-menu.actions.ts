/*
 * Hands over a whole menu, which the reducer stores unchanged.
 */
import { createAction, props } from '@ngrx/store';
import { HomeMenu } from './home-menu.model';

export const homeMenuBuilt = createAction('[Home Menu] Built', props<{ menu: HomeMenu }>());
