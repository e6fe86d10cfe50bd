import { Observable } from 'rxjs';
import { PlaceAddress, PlaceMatch, PlaceSearch } from './place.model';

/** Finds places without the API. Each answers once, or ends without an answer when nothing is found. */
export abstract class GeocodingService {
  abstract getLocations(text: string, type: PlaceSearch, showCities: boolean): Observable<PlaceMatch[]>;
  /** The match with `lat` and `lng`; its text may be better than the one that was tapped. */
  abstract getLocationCoords(match: PlaceMatch): Observable<PlaceMatch>;
  abstract getLocationDetails(match: PlaceMatch): Observable<PlaceAddress>;
  abstract clearSessionToken(): void;
}
