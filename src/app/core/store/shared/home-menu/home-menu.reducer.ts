/*
 * Keeps the menu built last. A new one replaces the state entirely, so `memberId` and `rows` stay
 * from the same build.
 */
import { createReducer, on } from '@ngrx/store';
import * as HomeMenuActions from './home-menu.actions';
import { HomeMenu } from './home-menu.model';

const initialState: HomeMenu = { rows: [] };

export const homeMenuReducer = createReducer(
  initialState,
  on(HomeMenuActions.homeMenuBuilt, (_, { menu }) => menu),
);
