import { createSelector } from '@ngrx/store';
import { selectSessionState } from '@app/core/store/auth/auth.selectors';

/** The session record while somebody is logged in. */
export const selectCurrentSession = createSelector(selectSessionState, ({ loggedIn, user }) =>
  loggedIn ? user : null,
);
