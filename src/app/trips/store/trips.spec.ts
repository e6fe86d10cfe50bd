/*
 * Checks how the store loads, replaces and clears a hotel itinerary, from the dispatched action
 * through the request to the selectors. Requests are answered by hand, which lets a case decide
 * their order.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTestPage } from '@app/testing/provide-test-page';
import * as HotelItineraryActions from '@app/trips/hotel/hotel-itinerary.actions';
import { provideTrips } from './provide-trips';
import { selectHotelItinerary, selectHotelItineraryPending } from './trips.selectors';

describe('a booked stay', () => {
  /** As a module does when it loads. */
  const register = () => createEnvironmentInjector([provideTrips()], TestBed.inject(EnvironmentInjector));
  // Read afresh on each call, as the pair of itinerary and pending flag.
  const state = () => {
    const store = TestBed.inject(Store);
    return [store.selectSignal(selectHotelItinerary)(), store.selectSignal(selectHotelItineraryPending)()];
  };
  const ask = (itineraryId: string) => {
    TestBed.inject(Store).dispatch(HotelItineraryActions.getHotelItinerary({ itineraryId }));
    // Fails also when it is asked for twice.
    return TestBed.inject(HttpTestingController).expectOne(
      ({ method, url }) => method === 'GET' && url.endsWith(`/api/v1/hotels/itineraries/${itineraryId}.json`),
    );
  };

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideTestPage() });
    register();
  });

  it('is loaded once, and kept, although two modules register it', () => {
    // A second registration before the request would double it if the effects ran twice.
    register();
    const stay = { itinerary_id: 'EPS:PKG:1' };
    ask('EPS:PKG:1').flush(stay);
    // Registering again after the answer must not reset what was loaded.
    register();
    expect(state()).toEqual([stay, false]);
  });

  it('gives way to the next one, whichever answers first', () => {
    const first = ask('011A');
    const second = ask('011B');
    // The older request is cancelled, so a late answer to it cannot replace the newer stay.
    expect(first.cancelled).toBe(true);
    expect(state()).toEqual([null, true]);
    second.flush({ itinerary_id: '011B' });
    // 011B was loaded just before. Asking for 011C drops it, and the failure leaves neither a stay
    // nor a pending flag.
    ask('011C').flush({}, { status: 404, statusText: 'None' });
    expect(state()).toEqual([null, false]);

    ask('011D').flush({ itinerary_id: '011D' });
    TestBed.inject(Store).dispatch(HotelItineraryActions.clearHotelItinerary());
    expect(state()).toEqual([null, false]);
  });
});
