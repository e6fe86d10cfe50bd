import { computed, effect, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { selectUser, selectUserTools } from '@app/core/store/auth/auth.selectors';
import { AppConfig } from '@app/core/store/shared/app-config/app-config.model';
import { ConfigService } from '@app/core/store/shared/app-config/config.service';
import { HomeMenuActions } from '@app/core/store/shared/shared.actions';
import { selectAppConfig, selectFeatureFlags, selectHomeMenu } from '@app/core/store/shared/shared.selectors';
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
  private readonly tools = this.store.selectSignal(selectUserTools);
  private readonly heldConfig = this.store.selectSignal(selectAppConfig);
  private readonly lastMenu = this.store.selectSignal(selectHomeMenu);
  private readonly featureNames = this.store.selectSignal(selectFeatureFlags);
  /** Those of before, while they load anew. */
  private readonly features = linkedSignal<string[] | null, string[] | null>({
    source: this.featureNames,
    computation: (names, before) => names ?? before?.value ?? null,
  });

  /** As this page has read it last. */
  private readonly freshConfig = signal<AppConfig | undefined>(undefined);
  private readonly config = computed(() => this.freshConfig() ?? this.heldConfig());
  /** Whether invited travelers see flights; nothing while that is not known. */
  private readonly invitedSeeFlights = signal<boolean | undefined>(undefined);

  readonly flightsEnabled = computed(() => {
    const isInvited = this.tools().includes('ticketing_invited');
    return (isInvited ? this.invitedSeeFlights() : undefined) ?? FlightsHelper.canViewFlights(this.user());
  });
  readonly flightMenuEnabled = computed(() => FlightsHelper.flightToolsEnabled(this.tools()));
  readonly checkLoadsEnabled = computed(
    () => this.tools().includes('check_loads') && this.isOn('check_loads_enabled'),
  );
  readonly flexEnabled = computed(
    () =>
      this.isOn('flight_loads_marketplace') &&
      !!this.features()?.includes('flight_loads_marketplace') &&
      !this.user()?.is_partner,
  );

  /** A row stays as it was first built, for as long as the page lives. */
  private readonly toolsToShow = signal<Rows>([]);
  /** Until there is one, the menu of the last run stands; without that, what is held of the member decides. */
  readonly rows = computed<Rows>(() => {
    const built = this.toolsToShow();
    return built.length ? built : (this.lastRows() ?? this.getMenu([]));
  });

  constructor() {
    const isKnown = () => this.freshConfig() && this.featureNames();
    effect(() => isKnown() && untracked(() => this.build()));
  }

  /** At each showing of the page. */
  refresh(): void {
    this.configService.appConfigFlags().subscribe({
      next: (config) => this.freshConfig.set(config),
      // The menu stays as it is.
      error: () => undefined,
    });
    if (this.tools().includes('ticketing_invited')) void this.askForInvited();
  }

  isOn(name: string): boolean {
    return this.config()?.[name] === '1';
  }

  private build(): void {
    this.toolsToShow.update((rows) => this.getMenu(rows));
    const rows = this.toolsToShow().map((options) => options.map(({ name }) => name));
    const menu = { memberId: this.user()?.member.member_id, rows };
    this.store.dispatch(HomeMenuActions.homeMenuBuilt({ menu }));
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

  private lastRows(): Rows | undefined {
    const { memberId, rows } = this.lastMenu();
    if (!rows.length || memberId !== this.user()?.member.member_id) return undefined;
    const options = homeMenuConfig.flat();
    return rows.map((names) => options.filter(({ name }) => names.includes(name)));
  }

  private async askForInvited(): Promise<void> {
    await this.remoteConfig.fetchAndActivate();
    const choice = this.remoteConfig.value('eligible_traveler_20_feature_flag');
    try {
      if (choice !== undefined) this.invitedSeeFlights.set(JSON.parse(choice));
    } catch (error) {
      console.warn('Unreadable: eligible_traveler_20_feature_flag', error);
    }
  }
}
