/*
 * Builds the settings page from signals over the store: the rows, the name, the dark mode and the
 * version follow the session and device state. A row's action opens a dialogue, navigates, sends a
 * test message or logs out. The constructor starts the background work and two effects that run
 * when the page shows: one lets `PersonalInformation` pick up an interrupted change, the other
 * opens the form once if the route asked for it. Saving of personal details stays with
 * `PersonalInformation`, which the page only calls.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  cardOutline,
  chevronForwardOutline,
  documentOutline,
  keyOutline,
  mailOutline,
  notificationsOutline,
  peopleOutline,
  powerOutline,
} from 'ionicons/icons';
import { catchError, firstValueFrom, of } from 'rxjs';
import { selectWantedEmails } from '@app/account/member/store/profile.selectors';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { BackgroundService } from '@app/core/background/background.service';
import { nextRest } from '@app/core/background/page-in-front.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { isPageShown } from '@app/core/pages/while-shown';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { writeLocal } from '@app/core/phone/local-storage';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions, ProfileSettingsActions } from '@app/core/store/auth/auth.actions';
import { selectCurrentSession, selectUserSettings } from '@app/core/store/auth/auth.selectors';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';
import { CountriesActions, DeviceActions } from '@app/core/store/shared/shared.actions';
import { selectDevice, selectLastFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { LanguageAndCurrency } from './language-and-currency.service';
import { NotificationService } from './notification.service';
import { loadPassport, loadPersonalDetails, PersonalInformation } from './personal-information.service';

/**
 * The import runs when the function is called, so the dialogue's code stays out of the page's own
 * bundle. The same function serves the early fetch and the opening.
 */
const loadCards = () =>
  import('../payment-methods/payment-methods.component').then((m) => m.PaymentMethodsComponent);
const loadSecurity = () =>
  import('../security/login-and-security.component').then((m) => m.LoginAndSecurityComponent);

/**
 * Retired members of these airlines get the security row even when their feature flags leave it
 * out.
 */
const RETIREE_AIRLINE_CODES = ['F9', 'NK'];
enum EmploymentType {
  RETIREE = 'R',
}

/** What members can set about themselves and the app. No row waits for the data of another. */
@Component({
  selector: 'orvo-profile-settings',
  imports: [
    IonItem,
    IonLabel,
    IonList,
    IonSelect,
    IonSelectOption,
    IonSpinner,
    IonToggle,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './profile-settings.page.html',
  styleUrl: './profile-settings.page.scss',
  providers: [LanguageAndCurrency],
  host: { class: 'reading-page' },
})
export class ProfileSettingsPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly alertHelper = inject(AlertHelper);
  private readonly dialogues = inject(DialogueService);
  private readonly mfaDialogue = inject(MfaDialogue);
  private readonly notificationService = inject(NotificationService);
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly deviceInfo = inject(DeviceInfoService);
  private readonly translate = inject(TranslateService);
  protected readonly information = inject(PersonalInformation);
  private readonly user = this.store.selectSignal(selectCurrentSession);
  private readonly device = this.store.selectSignal(selectDevice);
  private readonly wantedEmails = this.store.selectSignal(selectWantedEmails);
  /**
   * A snapshot, read once when the page is created. Parameters that change while this instance
   * lives are not seen.
   */
  private readonly params = inject(ActivatedRoute).snapshot.params;

  /**
   * Needs both names; with only one of them the result is empty rather than half a name.
   */
  protected readonly fullName = computed(() => {
    const { firstName, lastName } = this.user()?.account ?? {};
    return firstName && lastName ? `${firstName} ${lastName}` : '';
  });
  protected readonly choices = inject(LanguageAndCurrency);
  protected readonly darkMode = computed(() => this.device().dark_mode);

  /** As the page comes: a row that came or went later would move "Sign Out" under the finger. */
  private readonly features = this.store.selectSignal(selectLastFeatureFlags)();
  /** Also while nobody knows the member's features: it is where an account is made safe. */
  private readonly hasSecurity = computed(() => {
    // A restricted account loses the row before anything else counts. Otherwise a retiree of a
    // listed airline has it, then whoever has the flag, and unknown flags count as having it. Type
    // 'R' with 'NK' and an empty flag list gives true; 'R' with another airline and the same list
    // gives false.
    const { member, account } = this.user() ?? {};
    const isRetired =
      account?.employmentType === EmploymentType.RETIREE &&
      RETIREE_AIRLINE_CODES.includes(member?.airline_code ?? '');
    return !account?.restricted && (isRetired || (this.features?.includes('login_&_security') ?? true));
  });
  private readonly deviceSettings = this.store.selectSignal(selectUserSettings);
  /**
   * Compares with `false` on purpose: while the settings have not arrived the value is undefined,
   * and the row shows. Only an explicit false hides it, and production never has it.
   */
  private readonly hasTestNotification = computed(
    () =>
      !environment.production &&
      this.deviceSettings()?.notification_settings.general_notification_enabled !== false,
  );
  private readonly loadingTestNotification = signal(false);

  /**
   * Recomputed when the session, the flags or the pending state change. An entry without `isShown`
   * is kept, since the filter defaults it to true, so only conditional rows need to set it.
   */
  protected readonly entries = computed(() => {
    const isPartner = !!this.user()?.is_partner;
    return [
      {
        text: _('communication_preferences.title'),
        icon: 'mail-outline',
        open: this.page('/profile/notification-center'),
      },
      {
        text: _('eligible_travelers'),
        icon: 'people-outline',
        isShown: isPartner,
        open: this.page('/profile/eligible-travelers'),
      },
      {
        text: _('passport'),
        icon: 'document-outline',
        isShown: isPartner,
        open: () => this.information.editPassport(),
      },
      {
        text: _('payment_methods'),
        icon: 'card-outline',
        open: () => this.dialogues.open(loadCards(), { heading: _('payment_methods') }),
      },
      {
        text: _('notification_test_button'),
        icon: 'notifications-outline',
        isShown: this.hasTestNotification(),
        isPending: this.loadingTestNotification(),
        open: () => this.sendTestNotification(),
      },
      {
        text: _('profile.login_and_security'),
        icon: 'key-outline',
        isShown: this.hasSecurity(),
        open: () => this.secureAndLogin(),
      },
      {
        text: _('sign_out'),
        icon: 'power-outline',
        open: () => this.store.dispatch(AuthApiActions.logout()),
      },
    ].filter(({ isShown = true }) => isShown);
  });
  protected readonly version = signal('');

  constructor() {
    // Rows name their icons as text, such as 'mail-outline', and Ionicons finds them through this
    // registration. A row with a new icon has to add it here too.
    addIcons({
      cardOutline,
      chevronForwardOutline,
      documentOutline,
      keyOutline,
      mailOutline,
      notificationsOutline,
      peopleOutline,
      powerOutline,
    });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Settings');
    void inject(AppInfoService)
      .version()
      .then((version) => this.version.set(version));
    // These are the loaders that the dialogues use later. A module that has been imported once is
    // kept by the browser, so opening its dialogue then needs no second download.
    inject(BackgroundService).fetchAhead(
      loadPersonalDetails,
      () => import('@app/account/mfa/mfa-modal.component'),
      loadSecurity,
      loadCards,
      loadPassport,
    );

    // The page stands with what is held.
    void nextRest().then(() => this.user() && this.refresh());

    const isShown = isPageShown();
    // Runs each time the page comes to the front. Without `untracked`, signals read inside
    // `resume` would become dependencies of the effect and start it again while the page stands.
    effect(() => isShown() && untracked(() => this.information.resume()));
    // A plain variable that is cleared before the form opens: coming back to the page must not
    // open it a second time, although the route parameters still say so.
    let isAsked = this.params['type'] === 'openEditModal';
    effect(() => {
      if (!isShown() || !isAsked) return;
      isAsked = false;
      untracked(() => void this.editAsAsked());
    });
  }

  /**
   * Sends the requests side by side, and none waits for another. Only the notification settings
   * take a step more, because their request needs the device's uuid, which is read first.
   */
  private refresh(): void {
    this.information.loadConfig();
    this.choices.load();
    this.store.dispatch(CountriesActions.loadCountries());
    void this.remoteConfig.fetchAndActivate();
    void this.deviceInfo.read().then(({ uuid }) => {
      const params = { device_uuid: uuid, application: environment.application };
      this.store.dispatch(ProfileSettingsActions.getNotificationSettings({ params }));
    });
  }

  /**
   * The store drives what the page shows now, and the local copy holds the choice as the text
   * 'true' or 'false'.
   */
  protected updateDarkMode(dark_mode: boolean): void {
    writeLocal('darkThemeUserPreference', String(dark_mode));
    this.store.dispatch(DeviceActions.updateDarkMode({ dark_mode }));
  }

  /**
   * Returns a function, because it is called while the rows are computed; navigating directly
   * would leave the page at once.
   */
  private page(address: string): () => void {
    return () => void this.router.navigateByUrl(address);
  }

  /**
   * The dialogue can close with a request to edit the profile. The form opens only after it has
   * closed, so the two do not lie on top of each other.
   */
  private async secureAndLogin(): Promise<void> {
    const end = await this.dialogues.open(loadSecurity(), {
      id: 'LoginAndSecurityPage',
      heading: _('profile.login_and_security'),
    });
    if (end === 'goToEditProfile') await this.information.edit();
  }

  private async sendTestNotification(): Promise<void> {
    this.loadingTestNotification.set(true);
    // A failed request becomes null here, so the await below does not throw and the pending state
    // is taken back in either case. Null, a missing status and a false one all end in the error
    // text.
    const answer$ = this.notificationService.sendTestNotification().pipe(catchError(() => of(null)));
    const isSent = (await firstValueFrom(answer$))?.status === true;
    this.loadingTestNotification.set(false);
    const message = isSent ? this.translate.instant('notification_sent') : 'Error';
    await this.alertHelper.presentToast(message, '', '', 2500);
  }

  /** Another page, or a link, has asked for the form. */
  private async editAsAsked(): Promise<void> {
    const { newMemberEmail: personalEmail, mfaForce } = this.params;
    // A link could bring the address of a stranger, to whom all codes would go.
    const isWanted = this.wantedEmails()?.includes(personalEmail?.toLowerCase());
    // An address that is not on the wanted list is dropped, but the form still opens with the
    // stored details.
    const isSaved = await this.information.edit(isWanted ? { personalEmail } : {});
    // Enrolment follows only a saved form and only when the route asks for it. The security
    // dialogue comes last, once the enrolment has ended with a truthy result.
    if (!isSaved || !mfaForce) return;
    const enrolment = { user: this.user()!, action: MfaAction.MFA_ENROLLMENT };
    if (await this.mfaDialogue.open(enrolment, false)) await this.secureAndLogin();
  }
}
