/*
 * Sends a registration and decides how the new member goes on. A confirmed member is logged in
 * with the credentials just registered; an unconfirmed one is sent to the login page with a
 * request to confirm the address first. Travelers continue to the login in both cases, because the
 * link to their traveler record is made on that path. A failure is reported to analytics and
 * handed to the store.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { ProfileService } from '@app/account/member/profile.service';
import { failureCode, FailedResponse } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { RootPageService } from '@app/core/services/root-page.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { AuthApiActions, LoginPageActions, RegistrationPageActions } from '@app/core/store/auth/auth.actions';
import { chainEffect, requestEffect } from '@app/core/store/request-effect';
import { RegistrationService } from './registration.service';

/** From a new account to its first login. */
@Injectable()
export class RegistrationEffects {
  private readonly actions$ = inject(Actions);
  private readonly registrationService = inject(RegistrationService);
  private readonly profileService = inject(ProfileService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly rootPage = inject(RootPageService);

  readonly register$ = requestEffect({
    on: RegistrationPageActions.register,
    call: ({ credentials }) => this.registrationService.register(credentials),
    success: ({ member }, { credentials }) => {
      // The form's credentials are carried on as the user, because the login that follows needs
      // the password, which the API's answer is not asked for.
      const registered = AuthApiActions.registerSuccess({ user: { ...credentials, remember_me: '1' } });
      if (member.confirmed_at) return registered;
      // Two actions for an unconfirmed member. A traveler still goes through `registerSuccess$`,
      // which adds the traveler update. For others `reset` ends the matter, and it is also one of
      // the actions that the waiting form in `registering` takes as its end.
      const isTraveler = !!credentials.traveler_code;
      return [
        AuthApiActions.showRequiredEmailModal(),
        isTraveler ? registered : RegistrationPageActions.reset(),
      ];
    },
    failure: (failed) => {
      this.reportFailure(failed);
      return AuthApiActions.registerFailure(failed);
    },
  });

  readonly registerSuccess$ = chainEffect(AuthApiActions.registerSuccess, ({ user }) => {
    const { airline_code, email, employee_number = '', password = '', traveler_code } = user;
    void this.smartlookHelper.customEvent('Create Account', {
      airline: airline_code,
      employeeNumber: employee_number,
      email,
    });
    const login = LoginPageActions.login({ credentials: user, thirdPartyParams: null });
    // The traveler update is dispatched before the login and does not hold it up: the login
    // follows at once, whatever becomes of the update.
    if (!traveler_code) return login;
    return [
      AuthApiActions.updateInvitedTraveler({
        travelerCode: traveler_code,
        employeeNumber: employee_number,
        password,
      }),
      login,
    ];
  });

  /**
   * `dispatch: false` matters here: `tap` passes the action on, and dispatching it again would set
   * off this effect without end.
   */
  readonly showRequiredEmailModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthApiActions.showRequiredEmailModal),
        tap(() => {
          this.rootPage.open('/login');
          void this.alertHelper.showAlertOk(
            this.translate.instant('registration.confirm_first'),
            this.translate.instant('registration.confirm_header'),
          );
        }),
      ),
    { dispatch: false },
  );

  /**
   * Joins the new account to the traveler who was invited, with the credentials just registered.
   * The outcome goes to the store only; no message is shown from here.
   */
  readonly updateInvitedTraveler$ = requestEffect({
    on: AuthApiActions.updateInvitedTraveler,
    call: ({ travelerCode, password, employeeNumber }) =>
      this.profileService.addMemberToTraveler(travelerCode, password, employeeNumber),
    success: AuthApiActions.updateInvitedTravelerSuccess,
    failure: AuthApiActions.updateInvitedTravelerFailure,
  });

  /**
   * Stands below `register$`, although that uses it. This works because it is read only when a
   * request fails, after all fields are set; using it directly in an initialiser above would find
   * it undefined.
   */
  private readonly reportFailure = reports((failed: FailedResponse) =>
    this.analyticsService.logEvent('sign_up_error', {
      method: 'Email',
      success: false,
      message: failureCode(failed),
    }),
  );
}
