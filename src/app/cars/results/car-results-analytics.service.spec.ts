/*
 * Checks what the service sends when cars are seen or chosen, with mocks in place of analytics and
 * session recording. `car` makes offers that differ only in their id, and `item` is what the first
 * of them should become in an event.
 */
import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { CarResultsAnalyticsService } from './car-results-analytics.service';
import { Car } from './car.model';

describe('CarResultsAnalyticsService', () => {
  const analytics = { logViewItemList: vi.fn(), logSelectItem: vi.fn() };
  const recording = { customEvent: vi.fn() };
  const car = (id: number) =>
    ({
      id: `offer-${id}`,
      code: 'ECMR',
      make_model: 'Sorrel Pip or similar',
      vendor: { name: 'FOX' },
      cc_required: true,
      rental_duration: 4,
      daily_rate_usd: '31.5',
    }) as Car;
  // The car has no `size`, so the name falls back to an empty text, and the rate "31.5" gets its
  // second decimal.
  const item = {
    item_id: 'offer-1',
    item_name: '',
    item_brand: 'FOX',
    item_category: 'Car',
    item_category_2: 'Sorrel Pip or similar',
    item_category_3: 'Pay now',
    item_category_4: 'Lisbon',
    item_variant: 'ECMR',
    quantity: 4,
    price: '31.50',
  };
  let service: CarResultsAnalyticsService;

  beforeEach(() => {
    // The mocks are shared by the tests, so their calls are forgotten before each one. The service
    // is made anew and has seen no car yet.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        CarResultsAnalyticsService,
        { provide: AnalyticsService, useValue: analytics },
        { provide: SmartlookHelper, useValue: recording },
      ],
    });
    service = TestBed.inject(CarResultsAnalyticsService);
  });

  it('reports all cars seen so far, nine at a time, whenever there is a new one', () => {
    for (let id = 1; id < 11; id++) service.logSeen(car(id), 'Lisbon');
    // It has come anew, with another page or another filter.
    service.logSeen(car(3), 'Lisbon');
    const events = analytics.logViewItemList.mock.calls.map(([event]) => event);
    // Cars 1 to 9 send one event each, with one item more every time. The tenth sends two, of 9
    // and 1 items, and the repeated third sends none: 11 events in all.
    expect(events.map(({ items }) => items.length)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 9, 1]);
    expect(events[0]).toEqual({
      line_of_business: 'Cars',
      item_list_id: '',
      item_list_name: 'Cars Search Results',
      items: [{ ...item, item_list_id: 'offer-1', item_list_name: 'Car Search Results' }],
    });
  });

  it('reports the one that is chosen, also to session recording', () => {
    service.logSelected(car(1), 'Lisbon');
    const event = {
      line_of_business: 'Cars',
      item_list_id: 'offer-1',
      item_list_name: 'Car Search Results',
    };
    expect(analytics.logSelectItem).toHaveBeenCalledWith({ ...event, items: [item] });
    // The recording gets the fields of the item beside those of the list, not within `items`.
    expect(recording.customEvent).toHaveBeenCalledWith('Car Selected', { ...event, ...item });
  });
});
