/*
 * Offers the flight tools as a menu, narrowed to what the signed-in member's tools allow. A fixed
 * list of entries is filtered by a computed signal that reads the member's tools, the app
 * configuration and the feature flags from the store, so the menu follows when one of them
 * changes. When the page is created it also prepares the likely next step: it has the search
 * page's code fetched ahead and asks the store for recent departure and arrival airports that are
 * not loaded yet.
 */
import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { selectUserTools } from '@app/core/store/auth/auth.selectors';
import {
  ArrivalAirportRecentSearchesActions,
  DepartureAirportRecentSearchesActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectAppConfig,
  selectArrivalAirportRecentSearchesLoaded,
  selectDepartureAirportRecentSearchesLoaded,
  selectFeatureFlags,
} from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';

interface Entry {
  /** Whoever has one of these tools sees it. */
  tools: string[];
  /**
   * A translation key, as is the description. The marker function around the literals lets the
   * extraction of keys find them.
   */
  name: string;
  description?: string;
  icon: string;
  link: string;
  queryParams?: { flyAnywhere: true };
}

/**
 * Filtering keeps this order. A member with "ticketing" gets the first and the last entry, one
 * with only "ticketing_invited" just the first, since the last doesn't list that tool.
 */
const entries: Entry[] = [
  {
    tools: ['ticketing', 'ticketing_invited'],
    name: _('flights.flight_ticketing'),
    icon: 'ticketing-icon',
    link: '/flights/search/ticketing',
  },
  {
    tools: ['listing'],
    name: _('flights.listing_tool'),
    icon: 'listing-icon',
    link: '/flights/search/listing',
  },
  {
    tools: ['cobus'],
    name: _('flights.cobus_authorizations'),
    icon: 'cobus-icon',
    link: '/flights/cobus-authorizations',
  },
  {
    tools: ['cobus_admin'],
    name: _('flights.cobus_admin'),
    icon: 'cobus-admin-icon',
    link: '/flights/cobus-admin',
  },
  {
    tools: ['ticketing'],
    name: _('flights.fly_anywhere_menu'),
    description: _('flights.fly_anywhere_description'),
    icon: 'travel-anywhere-icon',
    link: '/flights/search/ticketing',
    queryParams: { flyAnywhere: true },
  },
];

/** The flight tools that the member has. */
@Component({
  selector: 'orvo-flights-menu',
  imports: [PAGE_PARTS, RouterLink, SvgIconComponent, TranslatePipe],
  templateUrl: './flights-menu.page.html',
  styleUrl: './flights-menu.page.scss',
  // The arrow leads to the home tab, whatever page lies beneath this one.
  providers: [{ provide: IonRouterOutlet, useValue: null }],
  host: { class: 'form-page' },
})
export class FlightsMenuPageComponent {
  private readonly store = inject(Store);

  private readonly tools = this.store.selectSignal(selectUserTools);
  private readonly config = this.store.selectSignal(selectAppConfig);
  private readonly features = this.store.selectSignal(selectFeatureFlags);

  protected readonly entries = computed(() => {
    // Both switches must be on, and the configuration holds the text "1", not a number or a
    // boolean. While either is still absent, the optional calls give undefined, which counts as
    // off.
    const hasAdministration =
      this.config()?.['cobus_admin_enabled'] === '1' && this.features()?.includes('cobus_admin');
    // The tool is taken from the member's list rather than the entry from the menu, so an entry
    // that named further tools could still appear through those.
    const tools = this.tools().filter((tool) => tool !== 'cobus_admin' || hasAdministration);
    return entries.filter((entry) => entry.tools.some((tool) => tools.includes(tool)));
  });

  constructor() {
    inject(BackgroundService).fetchAhead(() => import('@app/flights/search/flight-search.page'));
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Flights Menu');
    // The search offers them.
    if (!this.store.selectSignal(selectDepartureAirportRecentSearchesLoaded)())
      this.store.dispatch(DepartureAirportRecentSearchesActions.loadDepartureAriportRecentSearches());
    // Checked apart from the departure airports, so a list that is already there is not fetched
    // again because the other one is missing. Both flags are read once, at creation.
    if (!this.store.selectSignal(selectArrivalAirportRecentSearchesLoaded)())
      this.store.dispatch(ArrivalAirportRecentSearchesActions.loadArrivalAriportRecentSearches());
  }
}
