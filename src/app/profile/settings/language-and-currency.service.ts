/*
 * Provides the language and currency settings as two rows of one shape, so that a caller can treat
 * them alike. Each row joins its options, the request that loads them and a choice that saves what
 * is picked. `load` sends both requests and `askAgain` repeats one and tells its failure; those
 * that a lost connection stopped are retried when the network returns. Saving dispatches an action
 * and waits for the success or failure that answers it.
 */
import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { FailedResponse, reasonOf } from '@app/core/http/failed-response';
import { LANGUAGES_AVAILABLE, LanguageService } from '@app/core/i18n/language.service';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions, ProfileSettingsActions } from '@app/core/store/auth/auth.actions';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { answerOf, OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { CurrencyActions, UserPreferencesActions } from '@app/core/store/shared/shared.actions';
import { selectBookableCurrencies, selectUserPreferences } from '@app/core/store/shared/shared.selectors';
import { SavedChoice } from './saved-choice';

const { updateCurrency, updateCurrencySuccess, updateLanguageSuccess, updateFailure } = AuthApiActions;

/** The member's language and currency, each with what there is to choose from. */
@Injectable()
export class LanguageAndCurrency {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly languageService = inject(LanguageService);
  private readonly member = this.store.selectSignal(selectMember);
  private readonly preferences = this.store.selectSignal(selectUserPreferences);
  private readonly currencies = this.store.selectSignal(selectBookableCurrencies);

  /**
   * Options stay undefined until their list has been loaded, which keeps that state apart from an
   * empty list. The initialisers read the store signals, so those fields must be declared above.
   */
  readonly rows = [
    {
      label: _('profile.language'),
      options: computed(() =>
        this.preferences()
          ?.filter(({ code }) => LANGUAGES_AVAILABLE.includes(code))
          .map(({ code, name }) => ({ value: code, text: name })),
      ),
      request: new OwnRequest(
        answerOf(
          UserPreferencesActions.loadUserPreferencesSuccess,
          UserPreferencesActions.loadUserPreferencesFailure,
        ),
      ),
      load: UserPreferencesActions.loadUserPreferences,
      choice: new SavedChoice(
        computed(() => {
          // A language that the app does not offer, or no member at all, falls back to 'en', so
          // the value shown is one the app has texts for.
          const lang = this.member()?.lang ?? '';
          return LANGUAGES_AVAILABLE.includes(lang) ? lang : 'en';
        }),
        (language) => this.updateLang(language),
      ),
    },
    {
      label: _('profile.currency'),
      options: computed(() => this.currencies()?.map((code) => ({ value: code, text: code }))),
      request: new OwnRequest(
        answerOf(
          CurrencyActions.loadBookableCurrenciesSuccess,
          CurrencyActions.loadBookableCurrenciesFailure,
        ),
      ),
      load: CurrencyActions.loadBookableCurrencies,
      choice: new SavedChoice(
        computed(() => this.member()?.currency ?? ''),
        (currency) => this.updateCurrency(currency),
      ),
    },
  ];

  constructor() {
    onNetworkReturn(() => this.rows.forEach(({ request }) => request.retry()));
  }

  load(): void {
    // Inside the loop `load` is the row's action creator, not this method.
    for (const { request, load } of this.rows) request.send(load());
  }

  async askAgain({ request, load }: (typeof this.rows)[number]): Promise<void> {
    // The failure is read only after `ended`, when this attempt is over.
    request.send(load());
    await request.ended;
    const failure: FailedResponse | undefined = request.failure();
    if (failure) await this.alertHelper.tellFailure(reasonOf(failure.error));
  }

  /** The texts change at once, and back with a choice that is refused. */
  private async updateLang(language: string): Promise<void> {
    // Not awaited, so the request goes out without waiting for the texts.
    void this.languageService.use(language);
    const request = ProfileSettingsActions.language({ language });
    const end = await this.outcomes.of(request, updateLanguageSuccess, updateFailure);
    // Runs after success and refusal alike, and before the refusal is told, so that message
    // already comes in the member's restored language.
    await this.languageService.useMembers();
    await this.tellRefusal(end);
  }

  private async updateCurrency(currency: string): Promise<void> {
    const request = updateCurrency({ currency });
    // Nothing was changed ahead of the answer here, so a refusal only has to be told.
    await this.tellRefusal(await this.outcomes.of(request, updateCurrencySuccess, updateFailure));
  }

  private async tellRefusal(end: object | undefined): Promise<void> {
    // An undefined end or a success action has no `error` and passes silently.
    if (end && 'error' in end)
      await this.alertHelper.tellFailure(reasonOf(end.error as FailedResponse['error']));
  }
}
