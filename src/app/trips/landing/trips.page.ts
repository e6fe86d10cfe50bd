/*
 * Turns the signed-in user's tools into the links of the trips tab. A fixed table of entries is
 * filtered in a computed signal, so the choice follows the store when the tools change. The
 * constructor registers the Ionicons that the table names and hands the code of the hotel and
 * flight lists to the background service.
 */
import { Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { carOutline, shieldCheckmarkOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { selectUserTools } from '@app/core/store/auth/auth.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';
import { FlightsHelper } from '@app/flights/tools/flights.helper';

interface Entry {
  /** Whoever has one of these tools sees it; without them, everybody does. */
  tools?: string[];
  /**
   * A translation key; `_` marks it for extraction and returns it unchanged.
   */
  name: string;
  /** One of the app's own icons, */
  icon?: string;
  /** or an Ionicon. */
  ionicon?: string;
  link: string;
}

/**
 * Filtering keeps this order, and the test relies on the three entries without tools standing
 * last.
 */
const entries: Entry[] = [
  {
    tools: ['ticketing', 'ticketing_invited'],
    name: _('flights.flight_ticketing'),
    icon: 'ticketing-icon',
    link: '/trips/flights/ticketing',
  },
  {
    tools: ['listing'],
    name: _('trips.flight_listing'),
    icon: 'listing-icon',
    link: '/trips/flights/listing',
  },
  {
    tools: ['cobus'],
    name: _('trips.flight_cobus'),
    icon: 'cobus-icon',
    link: '/trips/flights/company_business',
  },
  {
    tools: ['cobus_admin'],
    name: _('trips.flight_cobus_admin'),
    icon: 'cobus-admin-icon',
    link: '/trips/flights/company_business_admin',
  },
  { name: _('hotels'), icon: 'hotel-icon', link: '/trips/hotels' },
  { name: _('cars'), ionicon: 'car-outline', link: '/trips/cars' },
  { name: _('trip_insurance'), ionicon: 'shield-checkmark-outline', link: '/trips/insurance' },
];

/** The trips tab: a list for each kind of trip. */
@Component({
  selector: 'orvo-trips',
  imports: [PAGE_PARTS, RouterLink, SvgIconComponent, TranslatePipe],
  templateUrl: './trips.page.html',
  styleUrl: './trips.page.scss',
  host: { class: 'form-page' },
})
export class TripsPageComponent {
  private readonly tools = inject(Store).selectSignal(selectUserTools);

  constructor() {
    // Ionicons registers `carOutline` as `car-outline` too, which is the form that the entries
    // use.
    addIcons({ carOutline, shieldCheckmarkOutline });
    inject(BackgroundService).fetchAhead(
      () => import('@app/trips/list/hotel-trips.page'),
      () => import('@app/trips/list/flight-trips.page'),
    );
  }

  protected readonly entries = computed(() => {
    // Who only travels on company business has no lists of flights.
    const tools = FlightsHelper.flightToolsEnabled(this.tools()) ? this.tools() : [];
    // One shared tool is enough: `ticketing_invited` alone opens the ticketing list. With the
    // empty array from above, only entries that name no tools pass, so hotels, cars and insurance
    // stay.
    return entries.filter((entry) => !entry.tools || entry.tools.some((tool) => tools.includes(tool)));
  });
}
