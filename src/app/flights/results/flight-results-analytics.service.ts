/*
 * Times the response of a search and reports which flights a member saw and tapped, all through
 * the two injected services. The flights seen so far are kept in one map, which the reports of
 * seen flights both read and extend, so an instance belongs to one page.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
import { listedItem, tappedItem } from '@app/flights/card/flight-item';
import { Flight } from '@app/flights/card/flight.model';

const ITEMS_PER_EVENT = 9;

/** What one page of flights reports. */
@Injectable()
export class FlightResultsAnalyticsService {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  /** By their ids, in the order in which the member has seen them. */
  private readonly visibleCards = new Map<string, Flight>();

  start(toolKey: string): void {
    this.analyticsService.startResponseTime();
    void this.fbAnalyticsService.logScreenViewedEvent(`Flight ${toolKey} Results`);
  }

  logResponse(): void {
    void this.analyticsService.logResponseTimeEvent('Flights', 'Flight Search');
  }

  readonly logSelected = reports((toolKey: string, flight: Flight) => {
    const item = tappedItem(flight, toolKey);
    const { item_list_id, item_list_name } = item;
    return this.analyticsService.logSelectItem({
      line_of_business: 'Flights',
      item_list_id,
      item_list_name,
      items: [item],
    });
  });

  /** New ones bring all that were seen before along. */
  readonly logSeen = reports((tool: string, flights: readonly Flight[], passengers: number) => {
    const added = flights.filter(({ flightId }) => !this.visibleCards.has(flightId));
    if (!added.length) return;
    // The map has to grow before the items are built from it. It also holds a flight once if a
    // single call brings its id twice, which the filter above lets through.
    for (const flight of added) this.visibleCards.set(flight.flightId, flight);
    const items = [...this.visibleCards.values()].map((flight) => listedItem(flight, tool, passengers));
    // With 7 flights seen earlier and 5 new ones, 12 items go out in two events, of 9 and of 3.
    for (let first = 0; first < items.length; first += ITEMS_PER_EVENT) {
      void this.analyticsService.logViewItemList({
        line_of_business: 'Flights',
        tool,
        item_list_id: '',
        item_list_name: 'Flights Search Results',
        items: items.slice(first, first + ITEMS_PER_EVENT),
      });
    }
  });
}
