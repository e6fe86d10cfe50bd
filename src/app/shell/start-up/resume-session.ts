/*
 * Starts the recording and the analytics, asks the API for the user, and dispatches the loads of
 * profile, flags and campaigns. Nothing here waits for anything else, so a slow or failed answer
 * holds up none of the rest. It has to be called in an injection context.
 */
import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import dayjs from 'dayjs';
import { takeUntil } from 'rxjs';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { User } from '@app/core/store/auth/session.model';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';
import { FeatureFlagsActions, GamificationActions } from '@app/core/store/shared/shared.actions';
import { tellOpenOrders } from './tell-open-orders';

/** A session of an earlier run goes on: what was held of the member is brought up to date. */
export function resumeSession(user: User): void {
  const store = inject(Store);

  void inject(SmartlookHelper).startSmartlook();
  inject(AuthenticationService)
    .currentUser()
    .pipe(takeUntil(sessionEnds()))
    .subscribe({
      next: ({ password_updated_at: changed }) => {
        // `dayjs(undefined)` would mean now; null gives an invalid date, which equals none, so a
        // missing held date counts as a change.
        if (changed && !dayjs(changed).isSame(user.member.password_updated_at ?? null, 'second')) {
          const newLastPasswordChangeDate = new Date(changed);
          store.dispatch(AuthApiActions.updateLastChangePasswordDate({ newLastPasswordChangeDate }));
        }
      },
      // After a failure the held date stays; without this handler RxJS would report the error as
      // unhandled.
      error: () => undefined,
    });
  store.dispatch(ProfileUserActions.getUser());
  store.dispatch(FeatureFlagsActions.loadFeatureFlags());
  store.dispatch(GamificationActions.loadActiveCampaigns());
  store.dispatch(GamificationActions.getStatistics());
  void inject(AnalyticsService).introduce(user);
  // It calls `inject` before its first await, so it must start within this same synchronous run.
  void tellOpenOrders();
}
