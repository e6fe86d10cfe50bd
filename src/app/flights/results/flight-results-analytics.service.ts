import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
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
    const { flightId, index, segments } = flight;
    const [first] = segments;
    const list = { item_list_id: flightId, item_list_name: 'Flight Search Results' };
    const item = {
      item_name: first.flightNumber,
      item_id: flightId,
      item_brand: first.aircraftType,
      item_category: `Flight ${toolKey}`,
      item_category_2: first.departureAirportCode,
      item_category_3: first.arrivalAirportCode,
      item_category_4: first.departureDate,
      ...list,
      index,
      quantity: segments.length,
    };
    return this.analyticsService.logSelectItem({ line_of_business: 'Flights', ...list, items: [item] });
  });

  /** New ones bring all that were seen before along. */
  readonly logSeen = reports((tool: string, flights: readonly Flight[], passengers: number) => {
    const added = flights.filter(({ flightId }) => !this.visibleCards.has(flightId));
    if (!added.length) return;
    for (const flight of added) this.visibleCards.set(flight.flightId, flight);
    const items = [...this.visibleCards.values()].map((flight) => ({
      item_name: flight.flightDetailsParams.flightNumber,
      item_id: flight.flightId,
      item_brand: flight.flightDetailsParams.aircraftType,
      item_category: `Flight ${tool}`,
      item_category_2: flight.flightDetailsParams.departure,
      item_category_3: flight.flightDetailsParams.arrival,
      item_category_4: flight.segments[0].departureDate,
      item_list_name: 'Flight Search Results',
      item_list_id: flight.routeId,
      index: flight.index,
      quantity: passengers,
    }));
    const list = {
      line_of_business: 'Flights',
      tool,
      item_list_id: '',
      item_list_name: 'Flights Search Results',
    };
    for (let first = 0; first < items.length; first += ITEMS_PER_EVENT) {
      void this.analyticsService.logViewItemList({
        ...list,
        items: items.slice(first, first + ITEMS_PER_EVENT),
      });
    }
  });
}
