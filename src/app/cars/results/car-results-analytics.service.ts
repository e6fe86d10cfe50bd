/*
 * Reports the opening of the results, the time until an answer, the cars that were seen and the
 * one that was chosen. `logOpened` starts the clock that `logResponse` reports on, so it has to
 * come first. Seen cars are gathered in a map that lives as long as the service, and `carItem`
 * gives both car events the same description of a car.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { carItem } from './car-item';
import { Car } from './car.model';

const ITEMS_PER_EVENT = 9;
const line_of_business = 'Cars';
const item_list_name = 'Car Search Results';

/** What one results page reports to analytics and to session recording. */
@Injectable()
export class CarResultsAnalyticsService {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  /** By id, in the order in which the member has seen them. */
  private readonly viewedCars = new Map<string, Car>();

  logOpened(): void {
    this.analyticsService.startResponseTime();
    void this.fbAnalyticsService.logScreenViewedEvent('Car Results');
  }

  /**
   * An arrow function, so that it can be handed over as a callback and still find `this`.
   */
  readonly logResponse = (): void => {
    void this.analyticsService.logResponseTimeEvent('Cars', 'Car Search');
  };

  /** A new one brings all that were seen before along. */
  readonly logSeen = reports((car: Car, place: string) => {
    // The same id may come again with another page or filter. It sends nothing then, and the car
    // that was kept first stays.
    if (this.viewedCars.has(car.id)) return;
    this.viewedCars.set(car.id, car);
    // All items get the `place` of this call, also the cars that were seen in earlier ones.
    const items = [...this.viewedCars.values()].map((viewed) => ({
      ...carItem(viewed, place),
      item_list_id: viewed.id,
      item_list_name,
    }));
    // Ten cars make two events: places 0 to 8, then place 9 alone.
    for (let first = 0; first < items.length; first += ITEMS_PER_EVENT) {
      void this.analyticsService.logViewItemList({
        line_of_business,
        item_list_id: '',
        item_list_name: 'Cars Search Results',
        items: items.slice(first, first + ITEMS_PER_EVENT),
      });
    }
  });

  readonly logSelected = reports((car: Car, place: string) => {
    const item = carItem(car, place);
    const params = { line_of_business, item_list_id: car.id, item_list_name };
    void this.analyticsService.logSelectItem({ ...params, items: [item] });
    void this.smartlookHelper.customEvent('Car Selected', { ...params, ...item });
  });
}
