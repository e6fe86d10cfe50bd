/*
 * Drives the price service through its two requests: a hotel comes, its city is looked up as a
 * place, and the first place is searched for cars. The booked room is replaced by a signal and
 * fixed dates, and HTTP answers are given by hand, so the rate can be read between the steps: 0,
 * then 50, then the price of a car.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BestPriceCarService } from './best-price-car.service';
import { BookedRoomService } from './booked-room.service';

const rome = { id: 'FCO', name: 'Rome Fiumicino', country: 'IT' };

describe('the best price of a car at a hotel', () => {
  function open() {
    const hotel = signal<HotelDetails | undefined>(undefined);
    const params = { checkin: '2027-03-28', checkout: '2027-03-30' };
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        BestPriceCarService,
        { provide: BookedRoomService, useValue: { hotel, params } },
      ],
    });
    const user = { member: { currency: 'EUR' }, account: {} };
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
    const bestPrice = TestBed.inject(BestPriceCarService);
    const api = TestBed.inject(HttpTestingController);
    // The signal reaches the service through `toObservable`, which emits in an effect, so without
    // the tick no request would have gone out yet.
    const come = (details: HotelDetails) => {
      hotel.set(details);
      TestBed.tick();
    };
    // `match` takes what it finds out of the queue, so a later call sees only newer requests, and
    // it gives an empty list instead of failing.
    const asked = (path: string) => api.match(({ url }) => url.endsWith(path));
    return { bestPrice, come, asked };
  }

  it('is that of the first one that is found for the days of the stay', () => {
    const { bestPrice, come, asked } = open();
    come({ city: 'Rome', country: 'IT' });
    const [places] = asked('/car_locations.json');
    expect(places.request.params.get('query')).toBe('Rome');
    expect(bestPrice.rate).toBe(0);
    places.flush({ data: [rome, { id: 'CIA', name: 'Rome Ciampino', country: 'IT' }] });
    // Until they come, and where there are none.
    expect(bestPrice.rate).toBe(50);
    const [cars] = asked('/cars.json');
    expect(decodeURIComponent(cars.request.params.toString())).toBe(
      'age=25&country=IT&pick_up_datetime=2027-03-28T10:00:00&drop_off_datetime=2027-03-30T10:00:00' +
        '&pick_up_location=Rome Fiumicino&pick_up_location_id=FCO&sort=price&currency_code=EUR' +
        '&page_number=1&page_size=9&drop_off_location=Rome Fiumicino&drop_off_location_id=FCO',
    );
    // `daily_rate` is text here and has to end up as the number 31.5.
    const car = { id: '1', vendor: { name: 'AVIS' }, rate_total: 63, daily_rate: '31.50' };
    // The first ones can't be booked.
    cars.flush({
      data: [null, { ...car, rate_total: null, daily_rate: 0 }, car, { ...car, daily_rate: 40 }],
    });
    expect(bestPrice.rate).toBe(31.5);
    // The hotel may be asked for again.
    come({ city: 'Rome', country: 'IT' });
    // `take(1)` lets the first hotel through only, so the second one starts no lookup.
    expect(asked('/car_locations.json')).toEqual([]);
  });

  // The rate tells how far the lookup came: 50 once there was a list of places, even an empty one,
  // and 0 where the answer had none.
  it.each<[string, object, number]>([
    ['no place', { data: [] }, 50],
    ['a place without a country', { data: [{ ...rome, country: undefined }] }, 50],
    ['no answer', {}, 0],
  ])('with %s looks for no cars', (_case, places, rate) => {
    const { bestPrice, come, asked } = open();
    come({ city: 'Rome', country: 'IT' });
    asked('/car_locations.json')[0].flush(places);
    expect([bestPrice.rate, asked('/cars.json')]).toEqual([rate, []]);
  });

  it('is not looked for in the United States', () => {
    const { bestPrice, come, asked } = open();
    come({ city: 'Miami', country: 'US' });
    // It is 0 and not 50, because the country is checked before the lookup that sets the usual
    // rate.
    expect([bestPrice.rate, asked('/car_locations.json')]).toEqual([0, []]);
  });
});
