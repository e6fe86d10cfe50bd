import { inject } from '@angular/core';
import { defer, EMPTY, filter, map, Observable, of, switchMap, tap } from 'rxjs';
import { GoogleMapsSdk } from '@app/core/vendors/google-maps.sdk';
import type { GeocodingService } from './geocoding.service';
import { PlaceAddress, PlaceMatch } from './place.model';
import { VendorGeocodingService } from './vendor-geocoding.service';

type Place = google.maps.places.Place;

/** Nothing lies there. Without it Google would favour what is near the member's network. */
const NOWHERE = { center: { lat: 0, lng: 0 }, radius: 1 };

/** One typing, and what it found: those places take the token along when they are looked up. */
const newSession = () => ({
  token: undefined as google.maps.places.AutocompleteSessionToken | undefined,
  found: new Map<string, google.maps.places.PlacePrediction>(),
});

export class GoogleGeocodingService extends VendorGeocodingService implements GeocodingService {
  private readonly sdk = inject(GoogleMapsSdk);

  private session = newSession();

  getLocationCoords(match: PlaceMatch): Observable<PlaceMatch> {
    return this.look(match, ['location', 'formattedAddress']).pipe(
      filter(({ location }) => !!location),
      map(({ location, formattedAddress }) => ({
        ...match,
        ...location?.toJSON(),
        displayText: formattedAddress ?? undefined,
      })),
    );
  }

  getLocationDetails(match: PlaceMatch): Observable<PlaceAddress> {
    return this.look(match, ['addressComponents']).pipe(
      map(({ addressComponents = [] }) => asAddress(addressComponents)),
    );
  }

  clearSessionToken(): void {
    this.session = newSession();
  }

  getGeoLocations(text: string): Observable<PlaceMatch[]> {
    if (!this.sdk.hasKey) return of([]);

    const { session } = this;
    return defer(() => this.sdk.load('places')).pipe(
      switchMap(({ AutocompleteSessionToken, AutocompleteSuggestion }) => {
        const sessionToken = (session.token ??= new AutocompleteSessionToken());
        const request = { input: text, locationBias: NOWHERE, sessionToken };
        return AutocompleteSuggestion.fetchAutocompleteSuggestions(request);
      }),
      map(({ suggestions }) => suggestions.flatMap(({ placePrediction }) => placePrediction ?? [])),
      tap((predictions) => predictions.forEach((found) => session.found.set(found.placeId, found))),
      map((predictions) => predictions.map(asMatch)),
    );
  }

  /** Picking a place ends the session of the typing. */
  private look({ place_id, placeId = place_id }: PlaceMatch, fields: string[]): Observable<Place> {
    if (!this.sdk.hasKey || !placeId) return EMPTY;

    const prediction = this.session.found.get(placeId);
    this.clearSessionToken();
    return defer(() => this.sdk.load('places')).pipe(
      switchMap(({ Place }) => (prediction?.toPlace() ?? new Place({ id: placeId })).fetchFields({ fields })),
      map(({ place }) => place),
    );
  }
}

function asMatch({ placeId, text, types }: google.maps.places.PlacePrediction): PlaceMatch {
  return { place_id: placeId, description: text.text, displayName: text.text, types };
}

function asAddress(components: google.maps.places.AddressComponent[]): PlaceAddress {
  const address = { street: '', city: '', state: '', country: '', zip: '' };
  for (const { types, longText, shortText } of components) {
    const long = longText ?? '';
    const short = shortText ?? '';
    if (types.includes('street_number')) address.street = long;
    if (types.includes('route')) address.street += ` ${long}`;
    if (types.includes('locality') || types.includes('postal_town')) address.city = long;
    if (types.includes('postal_code')) address.zip = long;
    if (types.includes('country')) address.country = short;
    if (types.includes('administrative_area_level_1')) address.state = short;
  }
  return address;
}
