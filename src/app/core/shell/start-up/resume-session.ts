/*
 * Continues a stored session by setting off several independent tasks: recording, a check of the
 * password date, loads into the store, and analytics. None of them is awaited, so the caller goes
 * on at once. It has to be called in an injection context.
 */
import { inject } from '@angular/core';
import { Actions } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import dayjs from 'dayjs';
import { MemberService } from '@app/account/member/member.service';
import { AuthenticationService } from '@app/account/session/authentication.service';
import { untilLogout } from '@app/account/session/until-logout';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { FeatureFlagsActions, GamificationActions } from '@app/core/store/shared/shared.actions';

/** A session of an earlier run goes on: what was held of the member is brought up to date. */
export function resumeSession(user: User): void {
  const store = inject(Store);

  // Needs no catch, because a failure comes back as the result.
  void inject(SmartlookHelper).startSmartlook();
  inject(AuthenticationService)
    .currentUser()
    .pipe(untilLogout(inject(Actions)))
    .subscribe({
      next: ({ password_updated_at: changed }) => {
        // Times within the same second count as equal, so 10:00:00.200 and 10:00:00.900 dispatch
        // nothing. The null matters: dayjs reads undefined as the present moment, but null as an
        // invalid date that equals nothing, so a member without a known date gets the update.
        if (changed && !dayjs(changed).isSame(user.member.password_updated_at ?? null, 'second')) {
          const newLastPasswordChangeDate = new Date(changed);
          store.dispatch(AuthApiActions.updateLastChangePasswordDate({ newLastPasswordChangeDate }));
        }
      },
      // When the request fails, the session goes on with the date it already holds.
      error: () => undefined,
    });
  store.dispatch(FeatureFlagsActions.loadFeatureFlags());
  store.dispatch(GamificationActions.loadActiveCampaigns());
  store.dispatch(GamificationActions.getStatistics());
  // The services are injected here and handed over, since inject no longer works after an await.
  void introduce(user, inject(AnalyticsService), inject(MemberService));
}

async function introduce(user: User, analytics: AnalyticsService, members: MemberService): Promise<void> {
  await analytics.setUserPropertiesAndUserId(user.member.id, {
    account_id: user.member.orvo_user_id,
    account_type: await members.getMemberType(user),
    account_airline: user.member.airline_code,
    account_total_spend: user.total_spent,
  });
}
