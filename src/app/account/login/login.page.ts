/*
 * Logs in airline staff and invited friends through one form, in which the airline tells them
 * apart. The constructor starts the background reads, sets the first captcha rule and acts on the
 * route's parameters. A form login and a single sign-on both end in `enter()`, which sends the
 * action, waits for its success or failure and empties the password. A failure goes on to
 * `showFailure()`, which renews the captcha, may change whether it is required, and tells the
 * reason or offers reactivation. Segments change through `selectSegment()`, which keeps the
 * airline in step with them.
 */
import { Component, computed, ElementRef, EventEmitter, inject, linkedSignal, signal } from '@angular/core';
import { FormGroup, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { ActivatedRoute, Params, Router, RouterLink } from '@angular/router';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonRouterLink } from '@ionic/angular/ion-router-link';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Action, Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, map, take } from 'rxjs';
import { RegistrationService } from '@app/account/registration/registration.service';
import { SsoHelper } from '@app/account/session/sso/sso.helper';
import { PageInFrontService } from '@app/core/background/page-in-front.service';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { submission } from '@app/core/forms/submission';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { TogglePasswordInputComponent } from '@app/core/forms/toggle-password-input.component';
import { FailedResponse, reasonOf } from '@app/core/http/failed-response';
import { escapeHtml, plainWords } from '@app/core/i18n/escape-html';
import { whileShown } from '@app/core/pages/while-shown';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { writeLocal } from '@app/core/phone/local-storage';
import { AlertHelper, ConfirmChoice } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { BrowserService } from '@app/core/services/browser.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { ConstantsService } from '@app/core/settings/constants.service';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions, LoginPageActions } from '@app/core/store/auth/auth.actions';
import { selectShowRegistrationConfirmation } from '@app/core/store/auth/auth.selectors';
import { ThirdPartyParams } from '@app/core/store/auth/third-party.actions';
import { OutcomeService } from '@app/core/store/outcome.service';
import { selectAirlines, selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PickedAirline } from './airline-search';
import { CompanyFieldComponent } from './company-field.component';
import { HelpPagesService } from './help-pages.service';
import { RecaptchaDirective } from './recaptcha.directive';

/**
 * The limit itself counts: nine attempts ask for no captcha, ten do if the remote switch is on.
 */
const maxLoginAttempts = 10;
const passwordField = 'orvo-toggle-password-input ion-input';

type Segment = 'travelUser' | 'invitedUser';

/** Airline staff, and the friends and family whom they have invited. */
const segments: Record<Segment, { username: string; pageView: string; needHelpUrl: string }> = {
  travelUser: {
    username: _('email_employee_number'),
    pageView: 'Airline Login',
    needHelpUrl: environment.logInHelpInfoAirlines,
  },
  invitedUser: {
    username: _('email'),
    pageView: 'Invite Login',
    needHelpUrl: environment.logInHelpInfoFriends,
  },
};

@Component({
  selector: 'orvo-login',
  imports: [
    PAGE_PARTS,
    CompanyFieldComponent,
    FieldErrorComponent,
    IonLabel,
    IonRouterLink,
    IonSegment,
    IonSegmentButton,
    ReactiveFormsModule,
    RecaptchaDirective,
    RouterLink,
    TextFieldComponent,
    TogglePasswordInputComponent,
    TranslatePipe,
  ],
  templateUrl: './login.page.html',
  styleUrl: './login.page.scss',
  host: { class: 'form-page entry-page' },
})
export class LoginPageComponent {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly registrationService = inject(RegistrationService);
  private readonly submit = submission();
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly browserService = inject(BrowserService);
  private readonly helpPages = inject(HelpPagesService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly remoteConfigService = inject(RemoteConfigService);
  private readonly ssoHelper = inject(SsoHelper);
  /**
   * Friends never pick a company; this code fills the required airline control for them.
   */
  private readonly friendsAirline = inject(ConstantsService).INVITED_MEMBERS_AIRLINE_CODE;
  private readonly page: HTMLElement = inject(ElementRef).nativeElement;

  /**
   * A signal, so each read gets the configuration of that moment, even if it came after the page
   * was created.
   */
  private readonly appConfig = this.store.selectSignal(selectAppConfig);

  /**
   * A social account that belongs to nobody yet, to be linked by this login. The intro page hands it over with the
   * navigation (`info`), never in the address: a link from outside could bring one.
   */
  protected readonly accountToLink = this.router.currentNavigation()?.extras.info as
    ThirdPartyParams | undefined;

  /**
   * Chosen once, from `accountToLink`, which therefore has to be initialized above.
   */
  protected readonly texts = this.accountToLink
    ? { title: _('login_page.third_parties.connect'), button: _('login_page.third_parties.login_connect') }
    : { title: _('log_in'), button: _('log_in') };

  protected readonly selectedSegment = signal<Segment>('travelUser');
  protected readonly isEmployee = computed(() => this.selectedSegment() === 'travelUser');
  /**
   * Follows the segment, yet can be overwritten, as `welcomePartner()` does. The overwritten text
   * lasts until the segment changes.
   */
  protected readonly usernamePlaceholder = linkedSignal(() => segments[this.selectedSegment()].username);
  protected readonly requireRecaptcha = signal(false);
  protected readonly recaptchaPublicKey = environment.recaptchaPublicKey;

  /** Its value is what the API gets. */
  protected readonly loginForm = inject(NonNullableFormBuilder).group({
    airline: ['', Validators.required],
    employee_number: ['', Validators.required],
    password: ['', Validators.required],
    remember_me: '1',
    device_uuid: '',
    recaptcha: [{ value: '', disabled: true }, Validators.required],
  });

  constructor() {
    // The calls to `inject()` run while the constructor does; only what follows the promises comes
    // later, when `inject()` would throw.
    void inject(FacebookAnalyticsService).logScreenViewedEvent('login');
    void inject(PageInFrontService)
      .complete()
      .then(() => this.remoteConfigService.fetchAndActivate());
    // The id arrives later. It has no validator, so a login sent before that goes out with an
    // empty `device_uuid`.
    void inject(DeviceInfoService)
      .read()
      .then(({ uuid }) => this.loginForm.patchValue({ device_uuid: uuid }));
    // One attempt is below the limit, so at this point only the strict setting can require the
    // captcha.
    this.applyCaptchaRule(1);
    this.follow(inject(ActivatedRoute).snapshot.params);
  }

  protected selectSegment(segment: Segment): void {
    this.selectedSegment.set(segment);
    // `reset()` also makes the control untouched and pristine, so a segment just opened doesn't
    // start with an old error. Staff get an empty airline and have to choose one before the form
    // is valid.
    this.loginForm.controls.airline.reset(segment === 'invitedUser' ? this.friendsAirline : '');
    const { pageView: title } = segments[segment];
    void this.analyticsService.logPageView({ title });
  }

  /** Enter in the first field leads on to an empty password; otherwise it logs in, as everywhere. */
  protected goOn(event: Event): void {
    // With a password present the key press is left alone and submits the form. Without one,
    // `preventDefault()` below stops that submit, which could only fail on the missing password.
    if (this.loginForm.controls.password.value) return;
    event.preventDefault();
    this.focus(passwordField);
  }

  protected login(): void {
    // `value` leaves out disabled controls, so the credentials have a `recaptcha` entry only while
    // the captcha is required.
    const login = LoginPageActions.login({
      credentials: this.loginForm.value,
      thirdPartyParams: this.accountToLink ?? null,
    });
    void this.enter(login, this.loginForm);
  }

  /** Some airlines log their staff in themselves. */
  protected continueWith(airline: PickedAirline): void {
    const appConfig = this.appConfig();
    // An entry with `added` is sorted out first, before its code is looked up. It goes on to the
    // username field, as does an airline without a single sign-on.
    if ('added' in airline || !this.ssoHelper.inSsoLogin(airline.code, appConfig)) {
      this.focus('orvo-text-field ion-input');
      return;
    }
    this.ssoHelper.login(
      airline.code,
      appConfig,
      (ssoToken) => void this.enter(LoginPageActions.ssoLogin({ ssoToken })),
      () => void this.alertHelper.showAlertOk(this.text(_('sso_login_error')), this.text(_('error'))),
    );
  }

  protected openHelp(): void {
    const { needHelpUrl } = segments[this.selectedSegment()];
    // The callback runs if the help pages lead to the friends' login. This page is already open,
    // so switching the segment is enough.
    this.helpPages.open(needHelpUrl, () => this.selectSegment('invitedUser'));
  }

  /** What a link or another page wants here. */
  private follow(params: Params): void {
    if (params['shareCode']) writeLocal('share_code', params['shareCode']);
    if (params['showPartnerMessage']) {
      // Only an airline that the app knows: a link from outside could bring any words.
      const partner$ = this.store.select(selectAirlines).pipe(
        map((airlines) => airlines?.find(({ display_name }) => display_name === params['airline'])),
        filter(Boolean),
      );
      // The list may still be loading, and `filter` waits until it holds the airline. `take(1)`
      // keeps a later change of the list from repeating the welcome.
      whileShown(partner$)
        .pipe(take(1))
        .subscribe(({ display_name }) => this.welcomePartner(display_name));
    }
    if (params['invited'] === 'true') this.selectSegment('invitedUser');

    const { confirmMemberId: id, token } = params;
    // Both parts of the mailed link are needed; with one missing, nothing is confirmed and no page
    // view is logged.
    if (id && token) {
      whileShown(this.store.select(selectShowRegistrationConfirmation).pipe(filter(Boolean))).subscribe(
        () => void this.showRegistrationConfirmation(),
      );
      void this.analyticsService.logPageView({ title: 'Confirm Email' });
      void this.confirmEmail(id, token);
    }
  }

  private async confirmEmail(id: string, token: string): Promise<void> {
    // The result may be absent, and then nothing is told. Otherwise markup is taken out of the
    // API's words: '<b>Done' is shown as 'Done'.
    const end = await this.outcomes.ofCall(() => this.registrationService.confirmEmail(id, token));
    const result = end?.answer?.result;
    if (result) await this.alertHelper.showAlertOk(plainWords(result), this.text(_('success')));
  }

  private welcomePartner(airline: string): void {
    this.usernamePlaceholder.set(_('employee_number'));
    // Fills in the company for the member. Another choice of segment clears it again, through the
    // reset in `selectSegment()`.
    this.loginForm.patchValue({ airline });
    // The alert takes HTML, as the paragraph in the last part shows, so the name is escaped: 'A &
    // B Air' becomes 'A &amp; B Air'.
    const message = [
      this.text(_('login_page.partner.message_part_1')),
      escapeHtml(airline),
      this.text(_('login_page.partner.message_part_2')),
      `<p>${this.text(_('login_page.partner.assistance'))}</p>`,
    ];
    void this.alertHelper.showAlertOk(message.join(' '), null);
  }

  private async showRegistrationConfirmation(): Promise<void> {
    await this.alertHelper.showAlertOk(
      `<p>${this.text(_('registration.confirm_first'))}</p><p>${this.text(_('registration.confirm_second'))}</p>`,
      this.text(_('check_inbox')),
    );
    this.store.dispatch(LoginPageActions.showRegistrationConfirm());
  }

  /** A login that succeeds leads away from here by itself. Whoever comes back finds no password. */
  private async enter(login: Action, form?: FormGroup): Promise<void> {
    const { loginSuccess, loginFailure } = AuthApiActions;
    // Without an outcome, as for a form that isn't complete, `end` is empty and the typed password
    // stays.
    const end = await this.submit(() => this.outcomes.of(login, loginSuccess, loginFailure), form);
    if (end) this.loginForm.controls.password.reset();
    // The type tells which of the two actions came; only a failure carries an `error`.
    if (end?.type === loginFailure.type) await this.showFailure(end.error);
  }

  private async showFailure(error: FailedResponse['error']): Promise<void> {
    // The refused login has used up its token. The reset empties the control, which makes the
    // directive ask for a new one, and leaves it enabled or disabled as it was.
    this.loginForm.controls.recaptcha.reset();
    if (error?.error_code === 'MembershipRenewalRequired') return this.offerReactivation();

    // Compared with undefined because 0 is a count too. A failure without a count, such as a lost
    // network, leaves the rule as it stands.
    if (error?.login_attempts !== undefined) this.applyCaptchaRule(error.login_attempts);
    // A failed single sign-on comes with the whole response.
    const alert = await this.alertHelper.tellFailure(reasonOf(error?.error ?? error), {
      buttons: ['Try Again'],
    });

    // The focus waits for the alert to close, since the alert lies over the field.
    await alert.onDidDismiss();
    this.focus(passwordField);
  }

  private async offerReactivation(): Promise<void> {
    const answer = new EventEmitter<ConfirmChoice>();
    await this.alertHelper.showConfirm(
      this.text(_('login_page.inactive')),
      this.text(_('login_page.inactive_header')),
      answer,
      'Cancel',
      'OK',
    );
    // Any answer but 'yes' leaves the member on the login page, with the password already emptied.
    answer.subscribe(({ selection }) => {
      if (selection === 'yes') void this.browserService.openUrl(environment.helpDeskRequestUrl);
    });
  }

  /**
   * Works in both directions: after 10 attempts with the switch on the captcha is required, and a
   * later count of 1 lifts that again unless the strict setting is '1'.
   */
  private applyCaptchaRule(attempts: number): void {
    const isRequired =
      (attempts >= maxLoginAttempts &&
        this.remoteConfigService.value('login_captcha_activated') === 'true') ||
      this.appConfig()?.['strict_login_recaptcha'] === '1';
    this.requireRecaptcha.set(isRequired);
    // A disabled control counts neither for validity nor in the form's value, so it must change
    // together with `requireRecaptcha`. An enabled one without a token would block each login.
    this.loginForm.controls.recaptcha[isRequired ? 'enable' : 'disable']();
  }

  private text(key: string): string {
    return this.translate.instant(key);
  }

  private focus(field: string): void {
    // If the field isn't in the page, nothing happens. `setFocus()` is Ionic's own method and
    // reaches the native input inside `ion-input`.
    void this.page.querySelector<HTMLIonInputElement>(field)?.setFocus();
  }
}
