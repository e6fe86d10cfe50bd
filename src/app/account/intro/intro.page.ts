/*
 * Shows the way in for visitors: a tap on login opens a sheet with e-mail and the social
 * platforms, and the choice leads on. E-mail goes to the login page; a platform first gives a
 * token, which is sent to the API by way of the store. Of the outcomes only a failure is handled
 * here: an unlinked account goes on to the login page with its token, and other errors become an
 * alert. While the page is in front it also holds the phone's back button.
 */
import { afterNextRender, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import type { ActionSheetButton, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { Subscription } from 'rxjs';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { ThirdPartyHelper } from '@app/account/session/social/third-party.helper';
import { fetchedAhead } from '@app/core/background/fetched-ahead';
import { PageInFrontService } from '@app/core/background/page-in-front.service';
import { submission } from '@app/core/forms/submission';
import { ApiError, reasonOf } from '@app/core/http/failed-response';
import { PlatformService } from '@app/core/phone/platform.service';
import { SplashScreenService } from '@app/core/phone/splash-screen.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { AuthApiActions, LoginPageActions } from '@app/core/store/auth/auth.actions';
import { SocialPlatform } from '@app/core/store/auth/social-platform.model';
import { ThirdPartyParams } from '@app/core/store/auth/third-party.actions';
import { OutcomeService } from '@app/core/store/outcome.service';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { logoApple, logoFacebook, logoGoogle, mailOutline } from '@app/core/widgets/first-icons';
import { LogoComponent } from '@app/core/widgets/logo.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { AutoInfiniteScrollComponent } from './auto-infinite-scroll.component';
import { TeasersComponent } from './teasers.component';

/**
 * Only fills the module cache: the result is dropped, and a later import of the same module finds
 * it loaded.
 */
const loadLogin = () => import('@app/account/login/login.page');

/**
 * The order here is the order on the sheet. "data" is what the sheet gives back for a tap, and
 * "switch" names the entry of the configuration that turns the method on; "as const" keeps these
 * names exact enough for the compiler to check them as keys.
 */
const socialMethods = [
  {
    data: SocialPlatform.FACEBOOK,
    text: _('login_page.third_parties.title_facebook'),
    icon: 'logo-facebook',
    switch: 'login_facebook_enabled',
  },
  {
    data: SocialPlatform.GOOGLE,
    text: _('login_page.third_parties.title_google'),
    icon: 'logo-google',
    switch: 'login_google_enabled',
  },
  {
    data: SocialPlatform.APPLE,
    text: _('login_page.third_parties.title_apple'),
    icon: 'logo-apple',
    switch: 'login_apple_enabled',
  },
] as const;

/** The first page of everyone who is not logged in. */
@Component({
  selector: 'intro-page',
  imports: [PAGE_PARTS, AutoInfiniteScrollComponent, LogoComponent, TeasersComponent, TranslatePipe],
  templateUrl: './intro.page.html',
  styleUrl: './intro.page.scss',
})
export class IntroPageComponent implements ViewWillEnter, ViewWillLeave {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly pageInFront = inject(PageInFrontService);
  private readonly submit = submission();
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly actionSheets = fetchedAhead(() =>
    import('@ionic/angular/action-sheet-controller').then((kit) => kit.ActionSheetController),
  );
  private readonly alertHelper = inject(AlertHelper);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly thirdPartyHelper = inject(ThirdPartyHelper);
  private readonly phone = inject(PlatformService);
  private readonly platform = inject(Platform);

  /**
   * Read anew each time the sheet is built, so a configuration that comes late counts from the
   * next tap on.
   */
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private backButton?: Subscription;
  /** Two quick taps open one sheet. */
  private isChoosing = false;

  constructor() {
    addIcons({ logoApple, logoFacebook, logoGoogle, mailOutline });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Intro Screen');
    // Fetched here because inject() no longer works inside the timer's callback.
    const splashScreen = inject(SplashScreenService);
    afterNextRender(() => setTimeout(() => void splashScreen.hide(), 1000));
  }

  ionViewWillEnter(): void {
    // There is nothing behind this page. An open sheet has closed before the button's press comes here.
    this.backButton = this.platform.backButton.subscribeWithPriority(0, () => undefined);
    this.profileHelper.verifyPhoneTheme();
  }

  /**
   * Ionic can keep a page alive beneath the next one, so the button has to be given back on
   * leaving; waiting for the page's destruction would leave it dead on the pages that follow.
   */
  ionViewWillLeave(): void {
    this.backButton?.unsubscribe();
  }

  protected async openLogin(): Promise<void> {
    if (this.isChoosing) return;
    // Set before the first await, so a second tap in the same moment already sees it. The finally
    // clears it after a failure too, and before a platform's sign-in starts: it guards the choice,
    // not the login.
    this.isChoosing = true;
    const method = await this.chooseMethod().finally(() => (this.isChoosing = false));
    if (method === 'Email') void this.router.navigateByUrl('/login');
    else if (method) await this.thirdPartiesAuth(method);
  }

  protected openRegistration(): void {
    void this.router.navigateByUrl('/membership/new');
  }

  /**
   * Gives undefined for a cancelled sheet, and "Email" also where the sheet's code could not be
   * loaded, so that a tap still leads somewhere.
   */
  private async chooseMethod(): Promise<'Email' | SocialPlatform | undefined> {
    const actionSheets = await this.actionSheets().catch(() => undefined);
    // Its page tells those who have no network.
    if (!actionSheets) return 'Email';
    // What most choose is the login by e-mail: its page comes while they do.
    loadLogin()
      .catch(() => undefined)
      .finally(this.pageInFront.awaits());
    const sheet = await actionSheets.create({
      header: this.translate.instant('login_page.third_parties.log_in'),
      buttons: this.loginMethods(),
    });
    // Not the buttons' handlers: a second tap while the sheet leaves would run them again.
    const leaves = sheet.onWillDismiss<'Email' | SocialPlatform>();
    // Asked for before the sheet is presented. Both promises listen for an event, and one
    // requested only after the first had resolved could miss a sheet that was already gone.
    const closed = sheet.onDidDismiss();
    await sheet.present();
    const { data } = await leaves;
    // A platform's window covers the page, and the sheet would stop halfway.
    if (data !== 'Email') await closed;
    return data;
  }

  /**
   * Cancel may stand second in the list: its role makes Ionic set it apart at the foot of the
   * sheet. It carries no data, which is how chooseMethod comes to return undefined.
   */
  private loginMethods(): ActionSheetButton[] {
    return [
      { text: this.translate.instant(this.loginEmailText()), icon: 'mail-outline', data: 'Email' },
      { text: this.translate.instant('cancel'), role: 'cancel' },
      ...socialMethods
        .filter((method) => this.isOffered(method))
        .map(({ text, icon, data }) => ({ text: this.translate.instant(text), icon, data })),
    ];
  }

  private loginEmailText(): string {
    // The limit itself still gets the short text: 400 is short, 401 is long.
    return this.platform.width() > 400
      ? _('login_page.third_parties.title_email')
      : _('login_page.third_parties.title_email_short');
  }

  /**
   * The phone is checked first, so no switch can bring Apple to another system. Until the
   * configuration is there the rest are offered; after that only the exact string "1" counts, and
   * "0", "true" or a missing entry hides the method.
   */
  private isOffered(method: (typeof socialMethods)[number]): boolean {
    if (method.data === SocialPlatform.APPLE && this.phone.name !== 'ios') return false;
    const config = this.appConfig();
    return !config || config[method.switch] === '1';
  }

  /**
   * No token means that the member broke off or the platform gave none, and nothing is sent or
   * said.
   */
  private async thirdPartiesAuth(platform: SocialPlatform): Promise<void> {
    const token = await this.thirdPartyHelper.getAuthToken(platform);
    if (!token) return;

    const { loginSuccess, loginFailure } = AuthApiActions;
    const login = LoginPageActions.loginThirdParty({ authToken: token, platform });
    // The two actions are the possible ends of this login. Anything but the failure, also no end
    // at all, needs no more from this page.
    const end = await this.submit(() => this.outcomes.of(login, loginSuccess, loginFailure));
    if (end?.type !== loginFailure.type) return;

    // The error may be null, or have no body; then this comparison is simply false.
    if (end.error?.error?.error_code === 'InvalidLogin') {
      // Nobody's account yet. The token is handed over in memory: an address is no place for it.
      const info: ThirdPartyParams = { platform, token };
      void this.router.navigateByUrl('/login', { info });
    } else if (end.error) {
      // Brings the body's fields up beside the outer ones, which win where both have a name. From
      // { error: { error_code: 'TokenExpired' }, error_description: 'Try another way' } the reason
      // is sought in one object with both fields.
      await this.showError({ ...end.error.error, ...end.error });
    }
  }

  private async showError(error: ApiError): Promise<void> {
    await this.alertHelper.tellFailure(reasonOf(error));
  }
}
