/*
 * Runs `HotelDetailsAnalyticsService` with a fake `AnalyticsService` and a fake `SmartlookHelper`
 * that write into one `events` array, so a test sees what both receive in one common order. Each
 * test starts with an empty array and a new service, because the service remembers what it has
 * already reported. The tests call its methods with variations of `shown` and compare names, order
 * and fields.
 */
import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { Hotel } from '@app/hotels/card/hotel.model';
import { HotelDetailsAnalyticsService, ReportedHotel } from './hotel-details-analytics.service';
import { Room } from './rooms/room.model';

describe('HotelDetailsAnalyticsService', () => {
  /** Names of events in their order, and what they said. */
  let events: [string, Record<string, unknown>][];
  let service: HotelDetailsAnalyticsService;
  const names = () => events.map(([name]) => name);
  const mismatches = () =>
    events.filter(([name]) => name === 'data_mismatch').map(([, { mismatch_type }]) => mismatch_type);

  // Three nights in two rooms, from which the expected `quantity` of 6 follows. The rate has one
  // decimal, so that the tests see it padded to '119.60'.
  const shown: ReportedHotel = {
    params: { checkin: '2027-06-07', checkout: '2027-06-10', rooms: '2', 'guests[]': '2|1', orvoId: '123' },
    hotelDetails: {
      hotel_id: '011H42',
      name: 'Hotel Ribeira Nova',
      star_rating: 4,
      ratings: { guest: { overallRating: { overall: 8.8 } } },
    },
    room: { display_rate: 119.6 } as Room,
    currency: 'USD',
  };
  // Adds to the address what the card has said; `shown` itself stays as it is.
  const linkedWith = (fields: Record<string, string>) => ({
    ...shown,
    params: { ...shown.params, ...fields },
  });

  beforeEach(() => {
    events = [];
    // An async function runs at once up to its first `await`, so the event is in the array before
    // the call returns. The copy keeps later changes of `params` out of the record.
    const log = async (name: string, params: object) => void events.push([name, { ...params }]);
    const analytics: Partial<AnalyticsService> = {
      logEvent: log,
      logViewItem: (params) => log('view_item', params),
      logSelectItem: (params) => log('select_item', params),
      // Its arguments are two plain strings, put into an object to fit the shape of the other
      // events.
      logResponseTimeEvent: (type, action) => log('response', { type, action }),
    };
    TestBed.configureTestingModule({
      providers: [
        HotelDetailsAnalyticsService,
        { provide: AnalyticsService, useValue: analytics },
        { provide: SmartlookHelper, useValue: { customEvent: log } },
      ],
    });
    service = TestBed.inject(HotelDetailsAnalyticsService);
  });

  it('reports the first rooms of a known hotel once', () => {
    // Neither call may use up the one report: the hotel is unknown in the first, the room in the
    // second.
    service.logRooms({ ...shown, hotelDetails: undefined });
    service.logRooms({ ...shown, room: undefined });
    expect(events).toEqual([]);
    service.logRooms(shown);
    service.logRooms(shown);
    expect(names()).toEqual(['view_item', 'response', 'Hotels - Room Selected']);
    const item = {
      item_id: '123',
      item_name: 'Hotel Ribeira Nova',
      item_brand: '',
      item_category: 'Hotel',
      item_category_2: 4,
      item_category_3: '',
      item_list_id: '011H42',
      item_list_name: 'Hotel Search Results',
      item_variant: 'EAN',
      quantity: 6,
      price: '119.60',
    };
    const event = { line_of_business: 'Hotels', currency: 'USD', value: '119.60' };
    // Analytics gets the item in a list, the recording gets the same fields flat beside those of
    // the event.
    expect(events[0][1]).toEqual({ ...event, items: [item] });
    expect(events[2][1]).toEqual({ ...event, ...item });
  });

  // Prices are compared without decimals: 120.4 and 119.6 both give 120, but 120.6 gives 121. The
  // others keep one decimal, so 8.6 differs from 8.8, and 4.5 from 4.
  it.each<[Record<string, string>, string[]]>([
    [{}, []],
    [{ review_rating: '8.8', price: '120.4', star_rating: '4' }, []],
    [{ review_rating: '8.6', price: '120.6', star_rating: '4.5' }, ['Guest Reviews', 'Price', 'Star Rating']],
  ])('compares what the link has said, %o, with what the page shows', (fields, types) => {
    service.logRooms(linkedWith(fields));
    expect(mismatches()).toEqual(types);
  });

  it('leaves out what the answers lack', () => {
    // The API may send null for a number. It must neither break the formatting of prices nor count
    // as a mismatch with what the link has said.
    const nothing = { display_rate: null, star_rating: null } as object;
    const linked = linkedWith({ price: '120', star_rating: '4' });
    service.logRooms({ ...linked, hotelDetails: nothing, room: nothing as Room });
    service.logSimilar([nothing as Hotel], 'EUR');
    expect(names()).toEqual(['view_item', 'response', 'Hotels - Room Selected', 'view_item']);
  });

  it('reports every refusal, and the first as no rooms too, also before anything else has come', () => {
    const { params } = shown;
    service.logSoldOut({ params });
    service.logSoldOut(shown);
    expect(names()).toEqual(['no_results', 'Hotel No Rooms', 'Hotels - Sold Out', 'Hotels - Sold Out']);
    // The first refusal came with the address alone, so there was no room to take a price from.
    expect(events[1][1]['price']).toBeUndefined();
    expect(events[3][1]).toMatchObject({ item_name: 'Hotel Ribeira Nova', quantity: 6 });
    // 'Hotels - Sold Out' carries no price, even when a room is known.
    expect(events[3][1]).not.toHaveProperty('price');
  });

  it('reports similar hotels, and more of the chosen one', () => {
    const hotel: Hotel = {
      id: '061S7',
      orvo: 7,
      name: 'Casa do Miradouro',
      chain: 'Casas',
      star_rating: 4,
      position: 2,
      display_rate: 118,
      total: 944,
      total_cost: 944,
      nights: 4,
      number_of_rooms: 2,
    };
    service.logSimilar([hotel], 'EUR');
    service.logSimilarSelected(hotel);
    const seen = {
      item_id: 7,
      item_variant: 'HBD',
      price: '118.00',
      item_list_name: 'Similar Hotels Results',
    };
    // `toMatchObject` checks just the fields named here. The quantity of 8 is four nights in two
    // rooms.
    expect(events).toMatchObject([
      ['view_item', { currency: 'EUR', value: '', items: [{ ...seen, item_brand: '' }] }],
      [
        'select_item',
        { item_list_id: '061S7', items: [{ ...seen, item_brand: 'Casas', index: 2, quantity: 8 }] },
      ],
    ]);
  });
});
