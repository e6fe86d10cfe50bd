import { computed, effect, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { finalize } from 'rxjs';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { selectMember, selectUser, selectUserTools } from '@app/core/store/auth/auth.selectors';
import { AppConfig } from '@app/core/store/shared/app-config/app-config.model';
import { ConfigService } from '@app/core/store/shared/app-config/config.service';
import { HomeMenuActions } from '@app/core/store/shared/shared.actions';
import {
  selectAppConfig,
  selectFeatureFlags,
  selectHomeMenu,
  selectLastFeatureFlags,
} from '@app/core/store/shared/shared.selectors';
import { FlightsHelper } from '@app/flights/tools/flights.helper';
import { homeMenuConfig, HomeMenuOption } from './home-menu.config';

type Rows = readonly (readonly HomeMenuOption[])[];

/** Which lines of business the member may see, and the menu of them. */
@Injectable()
export class HomeMenuService {
  private readonly store = inject(Store);
  private readonly configService = inject(ConfigService);
  private readonly remoteConfig = inject(RemoteConfigService);

  private readonly user = this.store.selectSignal(selectUser);
  private readonly member = this.store.selectSignal(selectMember);
  private readonly memberId = computed(() => this.member()?.member_id);
  private readonly tools = this.store.selectSignal(selectUserTools);
  private readonly isInvited = computed(() => this.tools().includes('ticketing_invited'));
  private readonly heldConfig = this.store.selectSignal(selectAppConfig);
  private readonly lastMenu = this.store.selectSignal(selectHomeMenu);
  private readonly featureNames = this.store.selectSignal(selectFeatureFlags);
  private readonly lastFeatures = this.store.selectSignal(selectLastFeatureFlags);

  /** As this page has read it last. */
  private readonly freshConfig = signal<AppConfig | undefined>(undefined);
  private readonly config = computed(() => this.freshConfig() ?? this.heldConfig());
  private readonly isConfigPending = signal(true);

  /** For invited travelers the remote configuration decides, if it says anything: as it is held, then afresh. */
  readonly flightsEnabled = computed(() => {
    const choice = this.isInvited() ? this.remoteConfig.json('eligible_traveler_20_feature_flag') : undefined;
    return typeof choice === 'boolean' ? choice : FlightsHelper.canViewFlights(this.user());
  });
  readonly flightMenuEnabled = computed(() => FlightsHelper.flightToolsEnabled(this.tools()));
  private readonly checkLoadsEnabled = computed(
    () => this.tools().includes('check_loads') && this.isOn('check_loads_enabled'),
  );
  private readonly flexEnabled = computed(() => {
    const isFeature = this.lastFeatures()?.includes('flight_loads_marketplace');
    return !!isFeature && this.isOn('flight_loads_marketplace') && !this.user()?.is_partner;
  });

  private readonly lastRows = computed<Rows>(() => {
    const { memberId, rows } = this.lastMenu();
    if (memberId !== this.memberId()) return [];
    return rows.map((names) => homeMenuConfig.flat().filter(({ name }) => names.includes(name)));
  });
  /** A row stays as it was first built, for as long as the page lives. */
  private readonly toolsToShow = linkedSignal<unknown, Rows>({
    source: this.memberId,
    computation: () => [],
  });
  /** Until there is one, the menu of the last run stands; without that, what is held of the member decides. */
  readonly rows = computed(
    () => [this.toolsToShow(), this.lastRows()].find(({ length }) => length) ?? this.getMenu([]),
  );
  /** The first answer on this phone is still to come, and may bring a row. */
  readonly isIncomplete = computed(
    () => this.isConfigPending() && !this.lastRows().length && this.rows().length < homeMenuConfig.length,
  );
  /** Those of the header bar follow every change. Everybody has "Hotels" there. */
  readonly shortcuts = computed(() =>
    homeMenuConfig
      .flat()
      .filter((option) => option.name === 'hotels' || this.checkAvailableTool(option))
      .filter(({ name }) => name !== 'hotelsAllInclusive'),
  );

  /** Call it where the page injects. */
  followWhile(isShown: () => boolean): void {
    effect(() => isShown() && untracked(() => this.readConfig()));
    effect(() => isShown() && this.isInvited() && untracked(() => void this.remoteConfig.fetchAndActivate()));
    effect(() => this.freshConfig() && this.featureNames() && untracked(() => this.build()));
  }

  isOn(name: string): boolean {
    return this.config()?.[name] === '1';
  }

  private readConfig(): void {
    const config$ = this.configService.appConfigFlags();
    config$.pipe(finalize(() => this.isConfigPending.set(false))).subscribe({
      next: (config) => this.freshConfig.set(config),
      // The menu stays as it is.
      error: () => undefined,
    });
  }

  private build(): void {
    this.toolsToShow.update((rows) => this.getMenu(rows));
    const rows = this.toolsToShow().map((options) => options.map(({ name }) => name));
    this.store.dispatch(HomeMenuActions.homeMenuBuilt({ menu: { memberId: this.memberId(), rows } }));
  }

  /** Adds the rows that have something to show and that are not there yet. */
  private getMenu(shown: Rows): Rows {
    const names = shown.flat().map(({ name }) => name);
    const missing = homeMenuConfig.filter((options) => !options.some(({ name }) => names.includes(name)));
    const added = missing.map((options) => options.filter((option) => this.checkAvailableTool(option)));
    return [...shown, ...added.filter(({ length }) => length)];
  }

  private checkAvailableTool({ name }: HomeMenuOption): boolean {
    switch (name) {
      case 'flights':
      case 'hotels':
        return this.flightsEnabled();
      case 'hotelsAllInclusive':
        return !this.flightsEnabled();
      case 'checkLoads':
        return this.checkLoadsEnabled();
      case 'flex':
        return this.flexEnabled();
      default:
        return true;
    }
  }
}
