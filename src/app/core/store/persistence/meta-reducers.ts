/*
 * Sets up the meta-reducers of the app's store and the one StateMirror for the features that are
 * to be kept. An action passes the mirror before the logout reset and the error guard, so what
 * comes back to the mirror is the state after a reset, or the unchanged one after an error in a
 * reducer.
 */
import { Capacitor } from '@capacitor/core';
import { MetaReducer } from '@ngrx/store';
import { SecureStorageService } from '@app/core/phone/secure-storage.service';
import { environment } from '@app/core/settings/environment';
import { debugMetaReducer } from './debug-log';
import { logoutMetaReducer } from './logout-reset';
import { errorMetaReducer } from './reducer-errors';
import { StateMirror } from './state-mirror';

export const stateMirror = new StateMirror(
  [
    'auth',
    'hotel',
    'shared',
    'profile',
    'rewards',
    'cruises',
    'newFlights',
    ...(environment.production ? [] : ['car', 'flight']),
  ],
  new SecureStorageService(),
);

export const localStorageSyncReducer = stateMirror.metaReducer;

/** The outermost first. */
export const metaReducers: MetaReducer[] = [
  ...(environment.production || Capacitor.isNativePlatform() ? [] : [debugMetaReducer]),
  localStorageSyncReducer,
  logoutMetaReducer,
  errorMetaReducer,
];
