import { HttpTestingController } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTestPage } from '@app/testing/provide-test-page';
import * as HotelItineraryActions from '@app/trips/hotel/hotel-itinerary.actions';
import { provideTrips } from './provide-trips';

it('asks once for a stay, though two modules have brought the trips', () => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  for (let module = 0; module < 2; module++) {
    createEnvironmentInjector([provideTrips()], TestBed.inject(EnvironmentInjector));
  }
  TestBed.inject(Store).dispatch(HotelItineraryActions.getHotelItinerary({ itineraryId: '011A' }));
  TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('/itineraries/011A.json'));
});
