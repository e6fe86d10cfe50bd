/*
 * Checks what the service reports when hotels are seen or selected, with spies in place of the
 * analytics and the session recording. Seen hotels add up within one service, so the order of the
 * calls in the first test matters.
 */
import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { Hotel } from '@app/hotels/card/hotel.model';
import { HotelResultsAnalyticsService } from './hotel-results-analytics.service';

describe('HotelResultsAnalyticsService', () => {
  const analytics = { logViewItemList: vi.fn(), logSelectItem: vi.fn() };
  const recording = { customEvent: vi.fn() };
  const hotel = (id: number, fields: Partial<Hotel> = {}) =>
    ({
      id: `011${id}`,
      name: `Hotel ${id}`,
      display_rate: 123.4,
      nights: 2,
      number_of_rooms: 2,
      ...fields,
    }) as Hotel;
  const ten = Array.from({ length: 10 }, (_, id) => hotel(id));
  let service: HotelResultsAnalyticsService;

  beforeEach(() => {
    // The spies are shared by the tests, so their calls must be forgotten; the new service begins
    // with no hotels seen.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        HotelResultsAnalyticsService,
        { provide: AnalyticsService, useValue: analytics },
        { provide: SmartlookHelper, useValue: recording },
      ],
    });
    service = TestBed.inject(HotelResultsAnalyticsService);
  });

  // The number of hotels in each report, in the order of sending.
  const sizes = () => analytics.logViewItemList.mock.calls.map(([{ items }]) => items.length);

  it('reports all hotels seen so far, each once, whenever there is a new one', () => {
    service.logSeen(ten.slice(0, 2));
    service.logSeen(ten.slice(0, 2));
    expect(sizes()).toEqual([2]);
    service.logSeen(ten);
    // Ten hotels go out as a report of nine and one of the remaining one.
    expect(sizes()).toEqual([2, 9, 1]);
    // Another search has found it again.
    service.logSeen([hotel(3)]);
    // A new object with a known id sets off a report, yet the total stays at ten.
    expect(sizes()).toEqual([2, 9, 1, 9, 1]);
  });

  it('describes a hotel', () => {
    service.logSeen([hotel(1, { promotions: [] }), hotel(2)]);
    const [[{ items }]] = analytics.logViewItemList.mock.calls;
    // Two nights in two rooms make a quantity of 4, and the price is a text with two decimals. An
    // empty list of promotions gives an undefined coupon, a missing one an empty text.
    expect(items[0]).toMatchObject({ item_name: 'Hotel 1', price: '123.40', quantity: 4, coupon: undefined });
    expect(items[1].coupon).toBe('');

    service.logSelected(hotel(1));
    const [[{ items: selected, ...event }]] = analytics.logSelectItem.mock.calls;
    expect(selected).toHaveLength(1);
    expect(selected[0]).not.toHaveProperty('coupon');
    // The recording gets one flat object: the fields of the event together with those of its
    // single item.
    expect(recording.customEvent).toHaveBeenCalledWith('Hotel Selected', { ...event, ...selected[0] });
  });
});
