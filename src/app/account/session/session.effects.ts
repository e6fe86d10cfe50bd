import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { concat, filter, fromEvent, map, merge, of, switchMap, takeUntil, tap } from 'rxjs';
import { fetchedAhead } from '@app/core/background/fetched-ahead';
import { BeaconHelper } from '@app/core/fraud/beacon.helper';
import { LanguageService } from '@app/core/i18n/language.service';
import { readLocal, removeLocal, writeLocal } from '@app/core/phone/local-storage';
import { PushProviderService } from '@app/core/phone/push-provider.service';
import { canExist } from '@app/core/phone-numbers/stored-phone';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { closeOverlays } from '@app/core/services/close-overlays';
import { reports } from '@app/core/services/reports';
import { RootPageService } from '@app/core/services/root-page.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import {
  AuthApiActions,
  ForgotPasswordActions,
  PromoCodeActions,
  ThirdPartyActions,
} from '@app/core/store/auth/auth.actions';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { endingSession, sessionEnds } from '@app/core/store/persistence/logout-reset';
import { stateMirror } from '@app/core/store/persistence/meta-reducers';
import { chainEffect } from '@app/core/store/request-effect';
import {
  AppConfigActions,
  FeatureFlagsActions,
  GamificationActions,
  UTMParamsActions,
} from '@app/core/store/shared/shared.actions';
import { ErrorReporter } from '@app/core/vendors/error-reporter';

type Login = ReturnType<typeof AuthApiActions.loginSuccess>;

/** What follows when a session begins, and when it ends. */
@Injectable()
export class SessionEffects {
  private readonly actions$ = inject(Actions);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private readonly errorReporter = inject(ErrorReporter);
  private readonly beaconHelper = inject(BeaconHelper);
  private readonly pushProvider = inject(PushProviderService);
  private readonly languageService = inject(LanguageService);
  private readonly translate = inject(TranslateService);
  private readonly rootPage = inject(RootPageService);

  private readonly deviceSignOff = fetchedAhead(() =>
    import('./device-sign-off.service').then((m) => m.DeviceSignOff),
  );

  private readonly isLoggedIn = inject(Store).selectSignal(selectIsLoggedIn);
  private readonly sessionEnd$ = sessionEnds();

  constructor() {
    // The last run may have had no network for it.
    if (readLocal('signed_off')) void this.deviceSignOff().then((service) => service.send());
  }

  /** Stands before the login, which may be what ended the session. */
  readonly forgetMember$ = createEffect(
    () =>
      this.sessionEnd$.pipe(
        tap(() => {
          this.signOffDevice();
          this.errorReporter.setUser();
          void Promise.allSettled([
            this.beaconHelper.deleteSessionId(),
            this.smartlookHelper.stopRecording(),
            this.pushProvider.signOut(),
          ]);
        }),
      ),
    { dispatch: false },
  );

  /** It may come again within a session, and then all of it is done again. */
  readonly loginSuccess$ = chainEffect(AuthApiActions.loginSuccess, (login) => {
    this.introduce(login);
    // Who comes for a shared itinerary is left alone.
    if (!readLocal('share_code')) this.record();
    return firstLoads(login);
  });

  /** Notes whether the member has to be asked for a phone number. */
  readonly checkPhone$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthApiActions.loginSuccess),
        switchMap(({ user }) =>
          // The home tab asks soon, perhaps before the parser is there. It looks at the number itself then.
          concat(of(false), canExist(user.account?.homePhone)).pipe(takeUntil(this.sessionEnd$)),
        ),
        tap((valid) => writeLocal('dontAskAgain', String(valid))),
      ),
    { dispatch: false },
  );

  /** Another window has ended the session, or begun one in its place. One that slept meanwhile looks when it wakes. */
  readonly endElsewhere$ = createEffect(() =>
    merge(fromEvent(window, 'storage'), fromEvent(document, 'visibilitychange')).pipe(
      filter(() => this.isLoggedIn() && !stateMirror.isOurs()),
      map(() => AuthApiActions.logout()),
    ),
  );

  /** The member leaves at once. What the API says to it, and when, changes nothing. */
  readonly logout$ = chainEffect(AuthApiActions.logout, () => {
    const session = endingSession();
    // After an end in another window the API knows, and what is stored may be the next session's.
    if (stateMirror.isOurs()) {
      this.authenticationService.logout(session?.access_token).subscribe({ error: () => undefined });
      ['share_code', 'promo_code', 'dontAskAgain', 'FCM_TOKEN', 'open_orders'].forEach(removeLocal);
    }

    closeOverlays();
    // A new installation has nobody to send away: its first page may be the link that a friend has sent.
    if (session) this.rootPage.open('/');
    // Without the words of the member's airline.
    if (session?.account?.airlineCode) void this.languageService.use(this.translate.currentLang() ?? 'en');
    return [UTMParamsActions.clearUTMParams(), AuthApiActions.logoutSuccess()];
  });

  /** Where another window has ended the session, that one does it. */
  private signOffDevice(): void {
    const id = endingSession()?.member.member_id;
    if (!id || !stateMirror.isOurs()) return;
    writeLocal('signed_off', String(id));
    void this.deviceSignOff().then((service) => service.send());
  }

  /** Tells the outside services who is there. None of them is waited for. */
  private readonly introduce = reports((login: Login) => {
    const { airline_code, email, employee_number, orvo_user_id } = login.user.member;
    void this.analyticsService.logFirebaseSessionEvent(login);
    void this.smartlookHelper.customEvent('Login Success', {
      airline: airline_code,
      employeeNumber: employee_number,
      email,
    });
    this.errorReporter.setUser({ id: orvo_user_id, username: employee_number, airlineCode: airline_code });
  });

  private readonly record = reports(async () => {
    if (!(await this.smartlookHelper.isRecording())) await this.smartlookHelper.startSmartlook();
  });
}

function firstLoads({ user, thirdPartyParams }: Login): Action[] {
  const { member, tools } = user;
  const promoCode = readLocal('promo_code');
  const actions: (Action | false | null | undefined)[] = [
    thirdPartyParams &&
      ThirdPartyActions.connectThirdParty({
        authToken: thirdPartyParams.token,
        platform: thirdPartyParams.platform,
        showModalError: false,
        userInfo: user,
      }),
    tools?.includes('ticketing_invited') &&
      AuthApiActions.loadInvitedUser({ employeeNumber: member.employee_number ?? '' }),
    AppConfigActions.getAppConfig(),
    FeatureFlagsActions.loadFeatureFlags(),
    AuthApiActions.loadUserPreferenceLanguage(),
    ForgotPasswordActions.resetAttempts(),
    GamificationActions.loadActiveCampaigns(),
    GamificationActions.getStatistics(),
    AuthApiActions.loadUserTools({ user }),
    !!promoCode && PromoCodeActions.redeemPromoCode({ code: promoCode }),
  ];
  return actions.filter((action) => !!action);
}
