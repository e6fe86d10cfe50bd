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
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForwardOutline, mailOutline, peopleOutline, powerOutline } from 'ionicons/icons';
import { selectWantedEmails } from '@app/account/member/store/profile.selectors';
import { BackgroundService } from '@app/core/background/background.service';
import { FailedResponse, reasonOf } from '@app/core/http/failed-response';
import { LanguageService } from '@app/core/i18n/language.service';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { isPageShown } from '@app/core/pages/while-shown';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { writeLocal } from '@app/core/phone/local-storage';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { AuthApiActions, ProfileSettingsActions } from '@app/core/store/auth/auth.actions';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import {
  CurrencyActions,
  DeviceActions,
  UserPreferencesActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectBookableCurrencies,
  selectDevice,
  selectUserPreferences,
} from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { loadPersonalDetails, PersonalInformation } from './personal-information.service';
import { SavedChoice } from './saved-choice';

const { updateCurrency, updateCurrencySuccess, updateLanguageSuccess, updateFailure } = AuthApiActions;

const LANGUAGES_AVAILABLE = ['en', 'es', 'ru', 'fr'];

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
  host: { class: 'reading-page' },
})
export class ProfileSettingsPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly languageService = inject(LanguageService);
  protected readonly information = inject(PersonalInformation);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly device = this.store.selectSignal(selectDevice);
  private readonly wantedEmails = this.store.selectSignal(selectWantedEmails);
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly preferences = this.store.selectSignal(selectUserPreferences);
  private readonly currencies = this.store.selectSignal(selectBookableCurrencies);

  protected readonly fullName = computed(() => {
    const { firstName, lastName } = this.user()?.account ?? {};
    return firstName && lastName ? `${firstName} ${lastName}` : '';
  });
  protected readonly choices = [
    {
      label: _('profile.language'),
      options: computed(() =>
        this.preferences()
          ?.filter(({ code }) => LANGUAGES_AVAILABLE.includes(code))
          .map(({ code, name }) => ({ value: code, text: name })),
      ),
      request: new OwnRequest(
        UserPreferencesActions.loadUserPreferencesSuccess,
        UserPreferencesActions.loadUserPreferencesFailure,
      ),
      load: UserPreferencesActions.loadUserPreferences,
      choice: new SavedChoice(
        computed(() => {
          const lang = this.user()?.member.lang ?? '';
          return LANGUAGES_AVAILABLE.includes(lang) ? lang : 'en';
        }),
        (language) => this.updateLang(language),
      ),
    },
    {
      label: _('profile.currency'),
      options: computed(() => this.currencies()?.map((code) => ({ value: code, text: code }))),
      request: new OwnRequest(
        CurrencyActions.loadBookableCurrenciesSuccess,
        CurrencyActions.loadBookableCurrenciesFailure,
      ),
      load: CurrencyActions.loadBookableCurrencies,
      choice: new SavedChoice(
        computed(() => this.user()?.member.currency ?? ''),
        (currency) => this.updateCurrency(currency),
      ),
    },
  ];
  protected readonly darkMode = computed(() => this.device().dark_mode);
  protected readonly isPartner = computed(() => !!this.user()?.is_partner);
  protected readonly version = signal('');

  constructor() {
    addIcons({ chevronForwardOutline, mailOutline, peopleOutline, powerOutline });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Settings');
    void inject(AppInfoService)
      .version()
      .then((version) => this.version.set(version));
    inject(BackgroundService).fetchAhead(
      loadPersonalDetails,
      () => import('@app/account/mfa/mfa-modal.component'),
    );

    this.information.loadConfig();
    for (const { request, load } of this.choices) request.send(load());
    onNetworkReturn(() => this.choices.forEach(({ request }) => request.retry()));

    const isShown = isPageShown();
    effect(() => isShown() && untracked(() => this.information.resume()));
    let isAsked = this.params['type'] === 'openEditModal';
    effect(() => {
      if (!isShown() || !isAsked) return;
      isAsked = false;
      untracked(() => void this.editAsAsked());
    });
  }

  protected async askAgain({ request, load }: (typeof this.choices)[number]): Promise<void> {
    request.send(load());
    await request.ended;
    const failure: FailedResponse | undefined = request.failure();
    if (failure) await this.alertHelper.tellFailure(reasonOf(failure.error));
  }

  protected updateDarkMode(dark_mode: boolean): void {
    writeLocal('darkThemeUserPreference', String(dark_mode));
    this.store.dispatch(DeviceActions.updateDarkMode({ dark_mode }));
  }

  protected open(page: string): void {
    void this.router.navigateByUrl(page);
  }

  protected logout(): void {
    this.store.dispatch(AuthApiActions.logout());
  }

  /** Another page, or a link, has asked for the form. */
  private async editAsAsked(): Promise<void> {
    const { newMemberEmail: personalEmail } = this.params;
    // A link could bring the address of a stranger, to whom all codes would go.
    const isWanted = this.wantedEmails()?.includes(personalEmail?.toLowerCase());
    await this.information.edit(isWanted ? { personalEmail } : {});
  }

  /** The texts change at once, and back with a choice that is refused. */
  private async updateLang(language: string): Promise<void> {
    void this.languageService.use(language);
    const request = ProfileSettingsActions.language({ language });
    await this.tellRefusal(await this.outcomes.of(request, updateLanguageSuccess, updateFailure));
    void this.languageService.useMembers();
  }

  private async updateCurrency(currency: string): Promise<void> {
    const request = updateCurrency({ currency });
    await this.tellRefusal(await this.outcomes.of(request, updateCurrencySuccess, updateFailure));
  }

  private async tellRefusal(end: object | undefined): Promise<void> {
    if (end && 'error' in end)
      await this.alertHelper.tellFailure(reasonOf(end.error as FailedResponse['error']));
  }
}
