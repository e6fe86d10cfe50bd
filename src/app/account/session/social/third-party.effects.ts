/*
 * Turns a token from a social platform into a login or into a link with the member's account. A
 * login has the API authenticate the token and then requests a reload of the user, handing the
 * token on when the answer has `link_account` set. Linking is a chain: connecting sets a feature
 * flag and dispatches a success action, which in turn starts the saving of the profile fields the
 * member lacked. A failure at either step of that chain ends in the same failure action.
 */
import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { ProfileService } from '@app/account/member/profile.service';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { FailedResponse } from '@app/core/http/failed-response';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { AuthApiActions, LoginPageActions, ThirdPartyActions } from '@app/core/store/auth/auth.actions';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { linkedFlagOf, SocialPlatform } from '@app/core/store/auth/social-platform.model';
import { requestEffect } from '@app/core/store/request-effect';
import { FeatureFlagsActions } from '@app/core/store/shared/shared.actions';

/** Logs in with social accounts, and links them to the member's own. */
@Injectable()
export class ThirdPartyEffects {
  private readonly authenticationService = inject(AuthenticationService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly profileService = inject(ProfileService);
  private readonly translate = inject(TranslateService);

  readonly loginThirdParty$ = requestEffect({
    on: LoginPageActions.loginThirdParty,
    call: ({ authToken, platform }) =>
      this.authenticationService.loginThirdPartyAccount(authToken, platform.toLowerCase()),
    success: ({ response: { access_token, link_account } }, { authToken, platform }) =>
      AuthApiActions.reloadSSOUser({
        accessToken: access_token,
        thirdPartyParams: link_account ? { platform, token: authToken } : null,
      }),
    failure: (failed, { platform }) => {
      const isExpired = failed.error?.error_code === 'TokenExpired';
      // An expired token ends here with a null error for platforms other than Facebook, so the
      // action carries no text; the event is still logged, without a message.
      if (isExpired && platform !== SocialPlatform.FACEBOOK) {
        // The next try gets a new token by itself.
        this.reportFailure(platform);
        return AuthApiActions.loginFailure({ error: null });
      }
      const error_description = isExpired
        ? this.translate.instant(_('login_page.third_parties.login_error'), { platform })
        : this.describe(failed, platform);
      this.reportFailure(platform, error_description);
      return AuthApiActions.loginFailure({ error: { ...failed, error_description } });
    },
    latestOnly: true,
  });

  readonly connectThirdParty$ = requestEffect({
    on: ThirdPartyActions.connectThirdParty,
    call: ({ authToken, platform }) =>
      this.authenticationService.connectThirdPartyAccount(authToken, platform.toLowerCase()),
    success: ({ response }, { platform, userInfo }) => {
      const linkedFlag = linkedFlagOf(platform);
      // For a member with a first name but no last name, an account of Kit Arlen yields only
      // `lastName: 'Arlen'`; the first name stays as it is.
      const missing = this.profileHelper.getParamsToUpdate(userInfo, response.third_party_account);
      // The linked flag, such as `google_linked`, takes the place of the platform name in
      // `params`, so the steps after this one see the flag and not `Google`.
      return [
        FeatureFlagsActions.addFeatureFlags({ feature: linkedFlag }),
        ThirdPartyActions.connectThirdPartySuccess({ params: { ...missing, platform: linkedFlag } }),
      ];
    },
    failure: (failed, { platform, showModalError }) => {
      const error_description =
        failed.error?.error_code === 'TokenExpired'
          ? this.translate.instant(_('login_page.third_parties.token_error'), { platform })
          : this.describe(failed, platform);
      return ThirdPartyActions.connectThirdPartyFailure({
        error: { ...failed, error_description },
        platform,
        showModalError,
      });
    },
  });

  /** `updateUser` saves the fields once more, and then the session record takes them over. */
  readonly connectThirdPartySuccess$ = requestEffect({
    on: ThirdPartyActions.connectThirdPartySuccess,
    // `params` holds at least `platform`, so the request goes out even when the profile lacked
    // nothing.
    call: ({ params }) => this.profileService.updateProfile({ ...params }),
    success: (_answer, { params }) => {
      const { image } = params;
      const update = ProfileUserActions.updateUser({ params: { ...params } });
      return image ? [AuthApiActions.avatarUploadSuccess({ avatarUrl: image }), update] : update;
    },
    failure: ({ error }, { params: { platform } }) =>
      ThirdPartyActions.connectThirdPartyFailure({ error, platform, showModalError: true }),
  });

  /** The API describes a refusal by the key of a text. */
  private describe({ error }: FailedResponse, platform: string): string {
    // The platform fills the placeholder of the text: with `Not with {{platform}}.` a Facebook
    // refusal reads `Not with Facebook.` Without a key, the text of a network error comes next,
    // and the general one for bad credentials last.
    if (error?.error_description) return this.translate.instant(error.error_description, { platform });
    return error?.internet_error ?? this.translate.instant(_('invalid_credentials'));
  }

  /**
   * The effects above are set up before this field has a value; that works because they read it
   * only once a request has failed. An absent message leaves its key out of the event.
   */
  private readonly reportFailure = reports((platform: string, message?: string) =>
    this.analyticsService.logEvent('login_error', {
      method: platform.toLowerCase(),
      success: false,
      ...(message && { message }),
    }),
  );
}
