import { inject, Injectable } from '@angular/core';
import { defaultIfEmpty, map, Observable, switchMap } from 'rxjs';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { GeocodingService } from '@app/search-inputs/places/geocoding.service';

type Place = Pick<HotelSearch, 'latitude' | 'longitude'>;

/** Finds the place of a link that only names it. */
@Injectable({ providedIn: 'root' })
export class LinkedPlaceService {
  private readonly geocodingService = inject(GeocodingService);

  /** The first that has the name; nothing where there is none. */
  find(destination: string): Observable<Place | undefined> {
    return this.geocodingService.getLocations(destination.trim(), 'address', false).pipe(
      switchMap((places) => places.slice(0, 1)),
      switchMap((place) => this.geocodingService.getLocationCoords(place)),
      map(({ lat, lng }) => ({ latitude: lat, longitude: lng })),
      defaultIfEmpty(undefined),
    );
  }
}
