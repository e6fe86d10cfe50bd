/*
 * Checks that each saved set of filters starts a hotel search at once, while the comparison that
 * decides whether to hold them comes later. A promise stands in for the background queue, so the
 * test itself chooses when the comparison loads. The table at the end tries the distance rule
 * alone.
 */
import { TestBed } from '@angular/core/testing';
import { Actions, ofType } from '@ngrx/effects';
import { provideState, Store } from '@ngrx/store';
import { BackgroundService } from '@app/core/background/background.service';
import { getHotels } from '@app/hotels/results/hotel-results.actions';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { isOverDistanceThreshold } from './filters-comparison';
import { saveHotelFilters, SetHotelFilters } from './hotel-filters.actions';
import { HotelFiltersEffects } from './hotel-filters.effects';

describe('HotelFiltersEffects', () => {
  it('searches at once each time, and keeps the filters of what is a new search later', async () => {
    // The promise runs its callback at once, so compare is set before anything can call it.
    let compare: () => void;
    const turn = new Promise<void>((come) => (compare = come));
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(HotelFiltersEffects),
        provideState(hotelFeatureKey, hotelReducers),
        {
          provide: BackgroundService,
          useValue: { run: (_: string, load: () => Promise<unknown>) => turn.then(load) },
        },
      ],
    });
    const store = TestBed.inject(Store);
    const actions: string[] = [];
    const held: unknown[] = [];
    // Actions doesn't replay, so the subscription has to come before the first dispatch.
    TestBed.inject(Actions)
      .pipe(ofType(getHotels, SetHotelFilters))
      .subscribe((action) => {
        actions.push(action.type);
        if ('filters' in action) held.push(action.filters);
      });
    // Against the filters held at that moment, the first is new, the second equal, and the third
    // differs only in stars. The fourth changes the destination's capitals and is held; the fifth
    // equals it.
    const searches = [{}, {}, { starRatings: '4' }, { destination: 'LISBON' }, { destination: 'LISBON' }].map(
      (fields) => {
        const search = new HotelSearch();
        search.update({ destination: 'Lisbon', latitude: 38.7, longitude: -9.1, ...fields });
        return search.toArray();
      },
    );
    for (const filters of searches) store.dispatch(saveHotelFilters({ filters, firstTimeSearch: true }));
    // Five searches and no SetHotelFilters yet, as the comparison still waits.
    expect(actions).toEqual(searches.map(() => getHotels.type));

    compare!();
    await vi.waitFor(() => expect(held).toEqual([searches[0], searches[3]]));
  });
});

const lisbon = { latitude: '38.7', longitude: '-9.1' };
// Without a radius, 0.3 degrees (20.7 miles) is near and 0.4 (27.6 miles) is far. A missing start
// is never far in these cases.
it.each([
  // A tenth of a degree of latitude is 6.9 miles.
  { from: lisbon, to: { latitude: '39.0', longitude: '-9.1' }, isFar: false },
  { from: lisbon, to: { latitude: '39.1', longitude: '-9.1' }, isFar: true },
  { from: {}, to: lisbon, isFar: false },
  { from: { ...lisbon, radius: '10' }, to: { ...lisbon, latitude: '38.8', radius: '20' }, isFar: true },
  { from: { ...lisbon, radius: '12' }, to: { ...lisbon, latitude: '38.8', radius: '20' }, isFar: false },
  { from: lisbon, to: { ...lisbon, latitude: '48', radius: '20' }, isFar: false },
])('from $from to $to is far: $isFar', ({ from, to, isFar }) => {
  // The new place goes first, the old one second.
  expect(isOverDistanceThreshold(to, from)).toBe(isFar);
});
