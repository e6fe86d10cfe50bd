/*
 * Turns attempts to log in into a session or a failure in the store. A password goes straight from
 * login$ to loginSuccess, while single sign-on takes two steps: ssoLogin$ trades its token for an
 * access token, and reloadSSOUser$ fetches the session with that. A failure of the first request
 * on either road is also reported to analytics.
 */
import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { failureCode, FailedResponse } from '@app/core/http/failed-response';
import { escapeHtml } from '@app/core/i18n/escape-html';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { AuthApiActions, LoginPageActions } from '@app/core/store/auth/auth.actions';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { User } from '@app/core/store/auth/session.model';
import { requestEffect } from '@app/core/store/request-effect';
import { FirstPageService } from './first-page.service';

/**
 * The roads that end in a session. Each starts the navigation first and gives `loginSuccess` in the same turn:
 * the guards on the way read the session that it stores.
 */
@Injectable()
export class AuthEffects {
  private readonly authenticationService = inject(AuthenticationService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private readonly alertHelper = inject(AlertHelper);
  private readonly firstPage = inject(FirstPageService);
  private readonly translate = inject(TranslateService);

  readonly login$ = requestEffect({
    on: LoginPageActions.login,
    call: ({ credentials }) => this.authenticationService.login(credentials),
    success: (user, { thirdPartyParams }) => {
      // The API has accepted the password, yet the account may still be refused. This has to be
      // settled before a page is opened; the translated reason travels as error_description.
      const refusal = refusalOf(user);
      if (refusal) {
        return AuthApiActions.loginFailure({ error: { error_description: this.translate.instant(refusal) } });
      }
      this.firstPage.openAfterLogin(user);
      return AuthApiActions.loginSuccess({ user, thirdPartyParams });
    },
    failure: (failed) => {
      this.recordFailure(failed);
      this.reportFailure('Email', failed);
      return AuthApiActions.loginFailure(failed);
    },
    latestOnly: true,
  });

  readonly ssoLogin$ = requestEffect({
    on: LoginPageActions.ssoLogin,
    call: ({ ssoToken }) => this.authenticationService.getSSOTokenInfo(ssoToken),
    // There is no session yet: this action sets off reloadSSOUser$, which fetches it.
    success: ({ access_token }) =>
      AuthApiActions.reloadSSOUser({ accessToken: access_token, thirdPartyParams: null }),
    failure: (error) => {
      this.reportFailure('SSO', error);
      return AuthApiActions.loginFailure({ error });
    },
    latestOnly: true,
  });

  readonly reloadSSOUser$ = requestEffect({
    on: AuthApiActions.reloadSSOUser,
    call: ({ accessToken }) => this.authenticationService.currentSession(accessToken),
    success: (session, { thirdPartyParams }) => {
      // The redirect is added to a copy, and that copy goes both to the choice of the first page
      // and into the store.
      const user = session.first_time_login
        ? { ...session, member: { ...session.member, redirect: 'first-time-login' } }
        : session;
      this.firstPage.openAfterReload(user);
      if (user.call_center_admin) this.tellWhoIsPicked(user);
      return AuthApiActions.loginSuccess({ user, thirdPartyParams });
    },
    failure: (error) => AuthApiActions.loginFailure({ error }),
    latestOnly: true,
  });

  /**
   * Both reporters are fields below the effects that use them. That works because the handlers
   * read them only when a request fails, after the instance is built.
   */
  private readonly recordFailure = reports((failed: FailedResponse) =>
    this.smartlookHelper.customEvent('Login Error', { message: failureCode(failed) }),
  );

  private readonly reportFailure = reports((method: 'Email' | 'SSO', failed: FailedResponse) =>
    this.analyticsService.logEvent('login_error', { method, success: false, message: failureCode(failed) }),
  );

  private tellWhoIsPicked({ member }: User): void {
    // The message holds markup, so text from the API is escaped before it is set in bold. Number
    // 7001 at nv reads 7001 (nv).
    const bold = (text: string) => `<b>${escapeHtml(text)}</b>`;
    // Without a first name the line break is left out together with the name.
    const name = member.first_name ? `<br>${bold(`${member.first_name}, ${member.last_name}`)}` : '';
    const number = bold(`${member.employee_number} (${member.airline_code})`);
    void this.alertHelper.showAlertOk(
      `${this.translate.instant('select_user.logged_in_as')} ${number}${name}`,
      this.translate.instant('notice'),
    );
  }
}

/** Some accounts are not for the app, though their password is right. */
function refusalOf({ member, generic_user, is_admin }: User): string | undefined {
  // Only an explicit false refuses here; a member without the field passes. The first condition
  // that holds decides, so an unconfirmed generic user gets verify_account.
  if (member.confirmed === false) return _('verify_account');
  if (generic_user) return _('generic_user_error');
  if (is_admin) return _('white_label_invalid_login_creds');
  return undefined;
}
