import { inject } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';
import { AirportLocationsService } from '@app/search-inputs/airports/airport-locations.service';
import { CarLocationsService } from './car-locations.service';
import { PlaceMatch, PlaceSearch } from './place.model';

/** How places are searched with any vendor. */
export abstract class VendorGeocodingService {
  private readonly airportLocations = inject(AirportLocationsService);
  private readonly carLocations = inject(CarLocationsService);

  /** The vendor's own matches: cities, addresses, sights. */
  abstract getGeoLocations(text: string): Observable<PlaceMatch[]>;

  getLocations(text: string, type: PlaceSearch, showCities: boolean): Observable<PlaceMatch[]> {
    switch (text && type) {
      case 'hotels':
        return this.getHotelsLocations(text, showCities);
      case 'address':
        return this.getGeoLocations(text);
      case 'cars':
        return this.carLocations.find(text);
      case 'airport':
        return this.airportLocations.getAirports(text, 'airport', showCities);
      default:
        return of([]);
    }
  }

  /** Whoever types an airport's code wants that airport. The places do without the API, which has the airports. */
  getHotelsLocations(text: string, showCities: boolean): Observable<PlaceMatch[]> {
    const airports$ = this.airportLocations
      .getAirports(text, 'hotels', showCities)
      .pipe(catchError(() => of([])));
    return forkJoin([airports$, this.getGeoLocations(text)]).pipe(
      map(([airports, places]) => {
        const airport = airports.find(({ airportCode }) => airportCode === text.toUpperCase());
        return airport ? [{ ...airport, section: 'airport' }, ...places] : places;
      }),
    );
  }
}
