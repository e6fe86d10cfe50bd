import { Component, computed, inject, linkedSignal, signal, WritableSignal } from '@angular/core';
import { Router } from '@angular/router';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Action, Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { mailOutline, peopleOutline, powerOutline } from 'ionicons/icons';
import { reasonOf } from '@app/core/http/failed-response';
import { LanguageService } from '@app/core/i18n/language.service';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { writeLocal } from '@app/core/phone/local-storage';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { AuthApiActions, ProfileSettingsActions } from '@app/core/store/auth/auth.actions';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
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

const LANGUAGES_AVAILABLE = ['en', 'es', 'ru', 'fr'];

/** What members can set about themselves and the app. No row waits for the data of another. */
@Component({
  selector: 'orvo-profile-settings',
  imports: [IonItem, IonLabel, IonList, IonSelect, IonSelectOption, IonToggle, PAGE_PARTS, TranslatePipe],
  templateUrl: './profile-settings.page.html',
})
export class ProfileSettingsPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly languageService = inject(LanguageService);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly device = this.store.selectSignal(selectDevice);
  private readonly preferences = this.store.selectSignal(selectUserPreferences);

  protected readonly languages = computed(() =>
    this.preferences()?.filter(({ code }) => LANGUAGES_AVAILABLE.includes(code)),
  );
  protected readonly language = linkedSignal(() => {
    const lang = this.user()?.member.lang ?? '';
    return LANGUAGES_AVAILABLE.includes(lang) ? lang : 'en';
  });
  protected readonly currencies = this.store.selectSignal(selectBookableCurrencies);
  protected readonly currency = linkedSignal(() => this.user()?.member.currency ?? '');
  protected readonly darkMode = computed(() => this.device().dark_mode);
  protected readonly isPartner = computed(() => !!this.user()?.is_partner);
  protected readonly version = signal('');

  constructor() {
    addIcons({ mailOutline, peopleOutline, powerOutline });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Settings');
    void inject(AppInfoService)
      .version()
      .then((version) => this.version.set(version));
    this.store.dispatch(CurrencyActions.loadBookableCurrencies());
    this.store.dispatch(UserPreferencesActions.loadUserPreferences());
  }

  protected async updateLang(language: string): Promise<void> {
    const before = this.language();
    void this.languageService.use(language);
    const request = ProfileSettingsActions.language({ language });
    if (await this.isTaken(this.language, language, request, AuthApiActions.updateLanguageSuccess)) return;
    void this.languageService.use(before);
  }

  protected async updateCurrency(currency: string): Promise<void> {
    const request = AuthApiActions.updateCurrency({ currency });
    await this.isTaken(this.currency, currency, request, AuthApiActions.updateCurrencySuccess);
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

  /** A choice shows at once, and goes back when the API refuses it. */
  private async isTaken(
    choice: WritableSignal<string>,
    value: string,
    request: Action,
    success: typeof AuthApiActions.updateLanguageSuccess | typeof AuthApiActions.updateCurrencySuccess,
  ): Promise<boolean> {
    const before = choice();
    choice.set(value);
    const end = await this.outcomes.of(request, success, AuthApiActions.updateFailure);
    // A newer choice has an answer of its own.
    if (!end || !('error' in end) || choice() !== value) return true;
    choice.set(before);
    await this.alertHelper.tellFailure(reasonOf(end.error));
    return false;
  }
}
