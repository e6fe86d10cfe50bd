import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, mergeMap, Observable, of } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';
import { AirportLocationsService } from '@app/search-inputs/airports/airport-locations.service';
import { CarLocationsService } from './car-locations.service';
import { PlaceAddress, PlaceCoords, PlaceMatch, PlaceSearch } from './place.model';

/** More airports than that are those of all airlines. */
const AIRPORTS_LIMIT = 1000;

type MemberId = number | string;

/** A single element with a token holds the matches; otherwise they are the list itself. */
type ApiMatches = (PlaceMatch & { token?: string; result?: PlaceMatch[] })[];

interface ApiPlace {
  lat: number;
  lng: number;
  name: string;
  formattedAddress: string;
  resolution?: number;
  resultType?: string;
  address?: PlaceAddress;
}

/** Finds places through the API. Whoever asks turns to `GeocodingService` when it fails. */
@Injectable({ providedIn: 'root' })
export class AutocompleteService {
  private readonly http = inject(HttpClient);
  private readonly airportLocations = inject(AirportLocationsService);
  private readonly carLocations = inject(CarLocationsService);

  /** Belongs to the search that was made last: a late answer to another leaves its token where nobody reads it. */
  private session = { token: '' };

  constructor() {
    sessionEnds().subscribe(() => this.clearSessionToken());
  }

  getLocations(
    text: string,
    type: PlaceSearch,
    showCities: boolean,
    memberId: MemberId,
    airlineCode?: string,
    toolKey?: string,
  ): Observable<PlaceMatch[]> {
    switch (text && type) {
      case 'hotels':
        return this.getGeoLocations(text, memberId);
      case 'address':
        return this.getGeoLocations(text, memberId, type);
      case 'cars':
        return this.carLocations.find(text);
      case 'airport':
        return this.getAirports(text, showCities, airlineCode, toolKey);
      default:
        return of([]);
    }
  }

  getGeoLocations(text: string, memberId: MemberId, type?: PlaceSearch): Observable<PlaceMatch[]> {
    const session = (this.session = { ...this.session });
    return this.getAutocompleteResults(text, session.token, memberId, type).pipe(
      needs([]),
      map((answer) => {
        const [{ token = '', result = [] } = {}] = answer;
        if (answer.length !== 1 || !token) return answer;
        session.token = token;
        return result.map((match) => ({ ...match, displayName: match.description }));
      }),
    );
  }

  getLocationCoords(id: string, memberId: MemberId, isArcgis = false): Observable<PlaceCoords> {
    return this.getPlace(id, memberId, isArcgis).pipe(
      needs({ lat: true, lng: true }),
      map(({ lat, lng, name, formattedAddress, resolution, resultType, address }) => ({
        lat,
        lng,
        displayText: resultType === 'hotel' ? name : formattedAddress,
        locationResolution: resolution,
        locationType: resultType,
        countryCode: (!isArcgis && address?.country) || null,
      })),
    );
  }

  getLocationDetails(id: string, memberId: MemberId, isArcgis = false): Observable<PlaceAddress> {
    return this.getPlace(id, memberId, isArcgis).pipe(
      map(({ address }) => address as PlaceAddress),
      needs({}),
    );
  }

  clearSessionToken(): void {
    this.session = { token: '' };
  }

  getAutocompleteResults(
    text: string,
    token: string,
    memberId: MemberId,
    type?: PlaceSearch,
  ): Observable<ApiMatches> {
    const params = { text, token, type: type === 'address' ? type : '' };
    return this.get(apiUrl`/api/v1/autocomplete`, params, memberId);
  }

  getGooglePlaceDetails(placeId: string, token: string, memberId: MemberId): Observable<ApiPlace[]> {
    return this.get(apiUrl`/api/v1/place/details`, { placeId, token }, memberId);
  }

  getArcgisPlaceDetails(magicKey: string, memberId: MemberId): Observable<ApiPlace[]> {
    return this.get(apiUrl`/api/v1/place/details/arcgis`, { placeId: magicKey, token: '' }, memberId);
  }

  getAiHotels(text: string): Observable<unknown> {
    return this.http.get(apiUrl`/api/v1/autocomplete/es/ai`, { params: { text } });
  }

  private get<Answer>(url: string, params: Record<string, string>, memberId: MemberId): Observable<Answer> {
    return this.http.get<Answer>(url, { params, headers: { memberId: `${memberId}` } });
  }

  /** The place that is picked ends the typing: its request takes the token along. */
  private getPlace(id: string, memberId: MemberId, isArcgis: boolean): Observable<ApiPlace> {
    const { token } = this.session;
    this.clearSessionToken();
    const places$ = isArcgis
      ? this.getArcgisPlaceDetails(id, memberId)
      : this.getGooglePlaceDetails(id, token, memberId);
    return places$.pipe(
      needs([]),
      mergeMap((places) => places.slice(0, 1)),
    );
  }

  /** A listing may lead to any airport, everything else to those of the member's airline. */
  private getAirports(text: string, showCities: boolean, airlineCode?: string, toolKey?: string) {
    const count = this.airportLocations.getAirportsCount();
    return toolKey === 'listing'
      ? this.airportLocations.getAirports(text, 'airport', showCities, undefined, count < AIRPORTS_LIMIT)
      : this.airportLocations.getAirports(text, 'airport', showCities, airlineCode, count > AIRPORTS_LIMIT);
  }
}
