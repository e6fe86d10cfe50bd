import { inject, Injectable, signal } from '@angular/core';
import { Action } from '@ngrx/store';
import { catchError, defaultIfEmpty, forkJoin, map, Observable, of, shareReplay, switchMap, tap } from 'rxjs';
import { asFailedResponse } from '@app/core/http/failed-response';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { GeocodingService } from '@app/search-inputs/places/geocoding.service';
import { saveHotelFilters } from './filters/hotel-filters.actions';
import { getHotels, getHotelsFailure, getHotelsSuccess } from './hotel-results.actions';
import { PageSearches } from './page-searches';

/**
 * What one results page searches for. A search begins as soon as its place is known, and takes along what changes
 * until then.
 */
@Injectable()
export class ShownSearchService {
  private readonly searches = inject(PageSearches);
  private readonly geocodingService = inject(GeocodingService);

  /** They decide how hotels are searched for. */
  readonly featureNames$ = inject(FeatureNames).known$().pipe(shareReplay(1));

  private readonly search = signal(new HotelSearch(), { equal: () => false });
  /** One object for the page's whole life: the filters change it too. */
  readonly current = this.search.asReadonly();

  change(fields: Partial<HotelSearch>): void {
    this.search.update((search) => {
      search.update(fields);
      return search;
    });
  }

  /** Only a first search can come as a stream. */
  start(options: { firstTimeSearch?: boolean; withoutRadius?: boolean } = {}): void {
    const { firstTimeSearch, withoutRadius } = options;
    this.begin(() => saveHotelFilters({ filters: this.current().toArray(withoutRadius), firstTimeSearch }));
  }

  /** For a map. */
  startWithAll(): void {
    this.change({ perPage: 500 });
    this.begin(() => getHotels({ params: this.current().toHttpParams() }));
  }

  private begin(search: () => Action): void {
    this.searches.start(
      forkJoin([this.locate(), this.featureNames$]).pipe(
        map(([isFound]) => (isFound ? search() : getHotelsSuccess({ hotels: [] }))),
        catchError((failure) => of(getHotelsFailure({ error: asFailedResponse(failure) }))),
      ),
    );
  }

  /** A link may only name the place. Answers whether there is one of that name. */
  private locate(): Observable<boolean> {
    const { destination, latitude, longitude } = this.current();
    if (latitude && longitude) return of(true);
    return this.geocodingService.getLocations(destination.trim(), 'address', false).pipe(
      switchMap((places) => places.slice(0, 1)),
      switchMap((place) => this.geocodingService.getLocationCoords(place)),
      tap(({ lat, lng }) => this.change({ latitude: lat, longitude: lng })),
      map(() => true),
      defaultIfEmpty(false),
    );
  }
}
