/*
 * Gathers the feature flags, app config, airlines and countries that the checkout depends on, and
 * tells through one signal whether the page must still wait for any of them. On construction each
 * need looks into the store and sends its request only where the data is missing. From then on the
 * store's own signals show the arrival, and a request that has become late stops counting as a
 * reason to wait.
 */
import { computed, inject, Injectable, Signal } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { AnyCreator } from '@app/core/store/any-creator';
import { answerOf } from '@app/core/store/outcome.service';
import { LastingRequest } from '@app/core/store/lasting-request';
import {
  AirlinesActions,
  AppConfigActions,
  CountriesActions,
  FeatureFlagsActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectAirlines,
  selectAppConfig,
  selectCountries,
  selectFeatureFlags,
  selectLastFeatureFlags,
} from '@app/core/store/shared/shared.selectors';

/** What every page knows sooner or later. A checkout that began without it would ask for too little, in wrong money. */
@Injectable()
export class ReferenceDataService {
  private readonly store = inject(Store);
  private readonly held = this.store.selectSignal(selectFeatureFlags);
  private readonly last = this.store.selectSignal(selectLastFeatureFlags);
  /**
   * Flags now in the store win, and the last known ones stand in only for null or undefined. An
   * empty list of current flags is therefore kept as it is.
   */
  private readonly names = computed(() => this.held() ?? this.last());
  private readonly config = this.store.selectSignal(selectAppConfig);
  readonly airlines = this.store.selectSignal(selectAirlines);
  readonly countries = this.store.selectSignal(selectCountries);
  readonly featureNames = computed(() => this.names() ?? []);

  /**
   * Must stay below the store signals, since need() reads them at once while the fields are being
   * set. An empty list of airlines or countries counts as unknown, but an empty list of flags
   * counts as known.
   */
  private readonly needs = [
    this.need(
      computed(() => !!this.names()),
      FeatureFlagsActions.loadFeatureFlags(),
      FeatureFlagsActions.loadFeatureFlagsSuccess,
      FeatureFlagsActions.loadFeatureFlagsFailure,
    ),
    this.need(
      computed(() => !!this.config()),
      AppConfigActions.getAppConfig(),
      AppConfigActions.getAppConfigSuccess,
      AppConfigActions.getAppConfigFailure,
    ),
    this.need(
      computed(() => this.airlines().length > 0),
      AirlinesActions.loadAirlines(true),
      AirlinesActions.loadAirlinesSuccess,
      AirlinesActions.loadAirlinesFailure,
    ),
    this.need(
      computed(() => this.countries().length > 0),
      CountriesActions.loadCountries(true),
      CountriesActions.loadCountriesSuccess,
      CountriesActions.loadCountriesFailure,
    ),
  ];
  /** Nobody waits for ever: in the end the page does without. */
  readonly isPending = computed(() => this.needs.some((isPending) => isPending()));

  private need(
    isKnown: Signal<boolean>,
    request: Action,
    success: AnyCreator,
    failure: AnyCreator,
  ): Signal<boolean> {
    const lasting = new LastingRequest(answerOf(success, failure));
    // Looked at once, when the service is built: data already in the store costs no request, and
    // data that vanishes later is not asked for again.
    if (!isKnown()) lasting.send(request);
    return computed(() => !isKnown() && !lasting.isLate());
  }
}
