/*
 * Renders the frame around the pages and, in its constructor, sets off the start of the app: data,
 * listeners, session, first page, theme and splash screen. The steps are called in a fixed order
 * but none is awaited. Helpers such as loadDeepLinks and checkUTMExpiration call inject
 * themselves, so they must run synchronously within the constructor. Notifications and version
 * checks are for phones only; their code is imported on demand and reached through the injector
 * kept in a field.
 */
import { Component, computed, effect, inject, Injector, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { FirstPageService } from '@app/account/session/first-page.service';
import { TappedCodeService } from '@app/core/background/tapped-code.service';
import { BeaconHelper } from '@app/core/fraud/beacon.helper';
import { AppLifecycleService } from '@app/core/phone/app-lifecycle.service';
import { GoogleSignInService } from '@app/core/phone/google-sign-in.service';
import { PlatformService } from '@app/core/phone/platform.service';
import { SplashScreenService } from '@app/core/phone/splash-screen.service';
import { TrackingPermissionService } from '@app/core/phone/tracking-permission.service';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import {
  AirlinesActions,
  AirportsActions,
  AppConfigActions,
  AppReviewActions,
  CountriesActions,
} from '@app/core/store/shared/shared.actions';
import { FacebookSdk } from '@app/core/vendors/facebook.sdk';
import { checkUTMExpiration } from './deep-links/check-utm-expiration';
import { loadDeepLinks } from './deep-links/load-deep-links';
import { checkNetwork } from './start-up/check-network';
import { checkValidEligibleTraveler } from './start-up/check-valid-eligible-traveler';
import { closeLeftOverlays } from './start-up/close-left-overlays';
import { firstTimeCheck } from './start-up/first-time-check';
import { followCurrency } from './start-up/follow-currency';
import { followLateSession } from './start-up/follow-late-session';
import { listenToLaunchdarklyLogin } from './start-up/listen-to-launchdarkly-login';
import { loadUserTools } from './start-up/load-user-tools';
import { NetworkNoticeComponent } from './start-up/network-notice.component';
import { physicalBackButtonHandler } from './start-up/physical-back-button';
import { resumeSession } from './start-up/resume-session';
import { returnToLastFocus } from './start-up/return-to-last-focus';
import { sendTrackView } from './start-up/send-track-view';
import { settleFocus } from './start-up/settle-focus';
import { showTheme } from './start-up/show-theme';
import { tellLostPages } from './start-up/tell-lost-pages';

/**
 * Turns a rejection into undefined. Without it a failed step would end as an unhandled rejection,
 * which the global listeners set up in app.config.ts pass on to the error handler.
 */
const ignore = () => undefined;

/** The frame of every page, and all that happens once in a run of the app. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet, NetworkNoticeComponent],
  template: `<orvo-network-notice />
    <ion-app [class.fetching]="isFetching()">
      <ion-router-outlet [swipeGesture]="false" (stackDidChange)="removeLogo()" />
    </ion-app>`,
  styleUrl: './app.component.scss',
})
export class AppComponent {
  /**
   * Needed because inject no longer works after an await, and both lazily imported classes are
   * looked up after one.
   */
  private readonly injector = inject(Injector);
  private readonly isPhone = inject(PlatformService).isNative;
  private readonly outlet = viewChild.required(IonRouterOutlet);
  /**
   * Null while no navigation runs. Its previousNavigation stays null until one has succeeded, so
   * the way to the first page does not count as fetching, while a later tap that leads to another
   * page does.
   */
  private readonly navigation = inject(Router).currentNavigation;

  private readonly tappedCode = inject(TappedCodeService);

  /** The next page or dialogue is on its way. The first page has the logo. */
  protected readonly isFetching = computed(
    () => !!this.navigation()?.previousNavigation || this.tappedCode.isAwaited(),
  );

  /** No step waits for the one before it. The phone is ready before the scripts of the page run. */
  constructor() {
    const store = inject(Store);
    // A function, not a value: the outlet exists only once the template is rendered, and reading a
    // required viewChild before that throws. Without a last url the answer is an empty string.
    const topUrl = () => this.outlet().getLastUrl() ?? '';

    firstTimeCheck();
    store.dispatch(AirlinesActions.loadAirlines());
    store.dispatch(AppConfigActions.getAppConfig());
    void inject(RemoteConfigService).auth();
    void inject(AnalyticsService).initializeFirebase();
    inject(GoogleSignInService).initialize().catch(ignore);
    store.dispatch(AppReviewActions.appSession());
    void this.startListeningToNotifications();
    inject(ProfileHelper).verifyPhoneTheme();
    physicalBackButtonHandler(topUrl);
    loadDeepLinks();
    checkNetwork();
    void this.checkVersions();
    sendTrackView();
    closeLeftOverlays();
    returnToLastFocus();
    settleFocus();
    tellLostPages();
    store.dispatch(AirportsActions.loadAirports());
    store.dispatch(CountriesActions.loadCountries());
    inject(BeaconHelper).resetFlags().catch(ignore);
    listenToLaunchdarklyLogin();
    showTheme();

    // A snapshot: resumeSession and openAfterStart get the session as it is at this moment, and a
    // later login does not change what they were given. Without a session the first is skipped,
    // but the first page is still opened.
    const session = store.selectSignal(selectCurrentSession)();
    if (session) resumeSession(session);
    followCurrency();
    inject(FirstPageService).openAfterStart(session);
    void followLateSession();
    // The texts of the member's language are there already: see app.config.ts.
    const translate = inject(TranslateService);
    // Runs again when the language changes, so the lang attribute of the document follows it.
    // While no language is set it is 'en'.
    effect(() => (document.documentElement.lang = translate.currentLang() ?? 'en'));

    // The constructor does not run again when the member comes back to an app that is still in
    // memory, so these two steps of the start are repeated here.
    inject(AppLifecycleService)
      .resumes$.pipe(takeUntilDestroyed())
      .subscribe(() => {
        store.dispatch(AppReviewActions.appSession());
        void this.checkVersions();
      });
    inject(TrackingPermissionService).getTrackingPermission().catch(ignore);
    checkValidEligibleTraveler(topUrl);
    inject(FacebookSdk).start();
    loadUserTools();

    checkUTMExpiration();
    const splashScreen = inject(SplashScreenService);
    // Hides the splash screen after three seconds, whether or not a page has come by then. The
    // service is taken beforehand, as inject would throw inside the timer.
    setTimeout(() => splashScreen.hide().catch(ignore), 3000);
  }

  /** The logo of index.html stands until there is a page. */
  protected removeLogo(): void {
    // The outlet reports later changes of its stack as well. The logo is gone by then, and the
    // optional call does nothing.
    document.getElementById('logo')?.remove();
  }

  /**
   * In a browser it returns before the import, so the code for notifications is not fetched there.
   */
  private async startListeningToNotifications(): Promise<void> {
    if (!this.isPhone) return;
    const { PushNotifications } = await import('./deep-links/push-notifications');
    this.injector.get(PushNotifications).startListeningToNotifications();
  }

  /**
   * Called at the start and at each resume. A module that has been imported is kept, so later
   * calls only repeat the check.
   */
  private async checkVersions(): Promise<void> {
    if (!this.isPhone) return;
    const { VersionCheck } = await import('./start-up/check-versions');
    await this.injector.get(VersionCheck).checkVersions();
  }
}
