/*
 * Checks that a booking is followed up by a single request when `provideTrips` has been set up in
 * two injectors.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideState, Store } from '@ngrx/store';
import { bookHotelSuccess } from '@app/hotels/booking/hotel-checkout.actions';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { provideTrips } from './provide-trips';

it('follows up a new stay once, though two modules have brought the trips', () => {
  TestBed.configureTestingModule({
    providers: [provideTestPage(), provideState(hotelFeatureKey, hotelReducers)],
  });
  // Each child injector plays a module that brings its own providers.
  for (let module = 0; module < 2; module++) {
    createEnvironmentInjector([provideTrips()], TestBed.inject(EnvironmentInjector));
  }
  TestBed.inject(Store).dispatch(bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:7' } }));
  // Throws for no request as well as for two, so it shows that the effects run and that they run
  // once. The stay `EAN:PKG:7` is asked for as `0117`.
  TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('/itineraries/0117.json'));
});
