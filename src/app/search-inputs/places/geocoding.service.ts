import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { geocodingServiceFactory } from './geocoding-service.factory';
import { PlaceAddress, PlaceMatch, PlaceSearch } from './place.model';

/**
 * Finds places without the API. Each answers once, or ends without an answer when nothing is found. It remembers
 * what was typed until a place is picked, so a dialogue provides one of its own, with the same factory.
 */
@Injectable({ providedIn: 'root', useFactory: geocodingServiceFactory })
export abstract class GeocodingService {
  abstract getLocations(text: string, type: PlaceSearch, showCities: boolean): Observable<PlaceMatch[]>;
  /** The match with `lat` and `lng`; its text may be better than the one that was tapped. */
  abstract getLocationCoords(match: PlaceMatch): Observable<PlaceMatch>;
  abstract getLocationDetails(match: PlaceMatch): Observable<PlaceAddress>;
  abstract clearSessionToken(): void;
}
