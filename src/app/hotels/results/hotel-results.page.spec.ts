import { Component, input, NO_ERRORS_SCHEMA } from '@angular/core';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params } from '@angular/router';
import { provideState } from '@ngrx/store';
import { Observable, of, throwError } from 'rxjs';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { Hotel } from '@app/hotels/card/hotel.model';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { GeocodingService } from '@app/search-inputs/places/geocoding.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelFiltersEffects } from './hotel-filters.effects';
import { HotelListComponent } from './hotel-list.component';
import { HotelResultsPageComponent } from './hotel-results.page';
import { HotelSearchEffects } from './hotel-search.effects';

@Component({
  selector: 'orvo-hotel-list',
  template: `@for (hotel of hotels(); track hotel.id) {
    <h2>{{ hotel.name }}</h2>
  }`,
  providers: [{ provide: HotelListComponent, useExisting: TestListComponent }],
})
class TestListComponent {
  readonly hotels = input<Hotel[]>([]);
  scrollToTop = vi.fn();
}

describe('hotel results page', () => {
  const lisbon = { lat: 38.7, lng: -9.1 };
  const alertHelper = { tellFailure: vi.fn(), presentToast: vi.fn() };

  async function open(params: Params, places: Observable<object[]> = of([lisbon])) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(HotelSearchEffects, HotelFiltersEffects),
        provideState(hotelFeatureKey, hotelReducers),
        { provide: ActivatedRoute, useValue: { snapshot: { params, queryParams: {} } } },
        { provide: FeatureNames, useValue: { known$: () => of([]) } },
        { provide: AlertHelper, useValue: alertHelper },
        {
          provide: GeocodingService,
          useValue: { getLocations: () => places, getLocationCoords: (place: object) => of(place) },
        },
      ],
    });
    TestBed.overrideComponent(HotelResultsPageComponent, {
      remove: { imports: [HotelListComponent] },
      add: { imports: [TestListComponent], schemas: [NO_ERRORS_SCHEMA] },
    });
    const fixture = TestBed.createComponent(HotelResultsPageComponent);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const api = TestBed.inject(HttpTestingController);
    return {
      element,
      hotels: () => [...element.querySelectorAll('h2')].map(({ textContent }) => textContent),
      search: () => api.expectOne(({ url }) => url.endsWith('/api/v3/hotels.json')),
      settle: () => fixture.whenStable(),
    };
  }

  beforeEach(() => vi.clearAllMocks());

  it('searches where the link says, and shows what is found', async () => {
    const { element, hotels, search, settle } = await open({ destination: 'Lisbon', rooms: '2' });
    const request = search();
    expect(request.request.params.get('latitude')).toBe('38.7');
    expect(request.request.params.get('rooms')).toBe('2');
    expect(element.querySelector('hotel-skeleton')).not.toBeNull();
    request.flush({ hotels: [{ id: '011a', name: 'Doca Azul' }] });
    await settle();
    expect(hotels()).toEqual(['Doca Azul']);
    expect(element.querySelector('hotel-skeleton')).toBeNull();
  });

  it.each([
    ['does not exist', of([]), 0],
    ['cannot be looked up', throwError(() => new Error('down')), 1],
  ])('invites to another search where the place %s', async (_, places, alerts) => {
    const { element } = await open({ destination: 'Nowhere' }, places);
    expect(element.querySelector('no-content')).not.toBeNull();
    expect(alertHelper.tellFailure).toHaveBeenCalledTimes(alerts);
  });
});
