import { TestBed } from '@angular/core/testing';
import { Actions, ofType } from '@ngrx/effects';
import { provideState, Store } from '@ngrx/store';
import { getHotels } from '@app/hotels/results/hotel-results.actions';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { selectHotelFilters } from '@app/hotels/store/hotel.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import { clearHotelFilters, saveHotelFilters } from './hotel-filters.actions';
import { HotelFiltersEffects } from './hotel-filters.effects';

describe('HotelFiltersEffects', () => {
  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [provideTestPage(HotelFiltersEffects), provideState(hotelFeatureKey, hotelReducers)],
    }),
  );

  it('searches each time, and keeps the filters of what is a new search', () => {
    const store = TestBed.inject(Store);
    const held = store.selectSignal(selectHotelFilters);
    let searches = 0;
    TestBed.inject(Actions)
      .pipe(ofType(getHotels))
      .subscribe(() => searches++);
    const search = (fields: object) => {
      const hotelSearch = new HotelSearch();
      hotelSearch.update({ destination: 'Lisbon', latitude: 38.7, longitude: -9.1, ...fields });
      const filters = hotelSearch.toArray();
      store.dispatch(saveHotelFilters({ filters, firstTimeSearch: true }));
      return held() === filters;
    };

    const isNew = [{}, {}, { starRatings: '4' }, { destination: 'LISBON' }, { destination: 'LISBON' }].map(
      search,
    );
    expect(isNew).toEqual([true, false, false, true, false]);
    expect(held()['star_ratings[]']).toBeUndefined();
    store.dispatch(clearHotelFilters());
    expect(search({ destination: 'LISBON' })).toBe(true);
    expect(searches).toBe(6);
  });

  const lisbon = { latitude: '38.7', longitude: '-9.1' };
  it.each([
    // A tenth of a degree of latitude is 6.9 miles.
    { from: lisbon, to: { latitude: '39.0', longitude: '-9.1' }, isFar: false },
    { from: lisbon, to: { latitude: '39.1', longitude: '-9.1' }, isFar: true },
    { from: {}, to: lisbon, isFar: false },
    { from: { ...lisbon, radius: '10' }, to: { ...lisbon, latitude: '38.8', radius: '20' }, isFar: true },
    { from: { ...lisbon, radius: '12' }, to: { ...lisbon, latitude: '38.8', radius: '20' }, isFar: false },
    { from: lisbon, to: { ...lisbon, latitude: '48', radius: '20' }, isFar: false },
  ])('from $from to $to is far: $isFar', ({ from, to, isFar }) => {
    expect(TestBed.inject(HotelFiltersEffects).isOverDistanceThreshold(to, from)).toBe(isFar);
  });
});
