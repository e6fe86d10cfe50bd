import { inject } from '@angular/core';
import { map, Observable } from 'rxjs';
import { needs } from '@app/core/http/needs';
import { ArcgisClient } from '@app/core/vendors/arcgis.client';
import type { GeocodingService } from './geocoding.service';
import { PlaceAddress, PlaceMatch } from './place.model';
import { VendorGeocodingService } from './vendor-geocoding.service';

const OUTFIELDS = 'RegionAbbr,StAddr,City,Country,Postal';

export class ArcgisGeocodingService extends VendorGeocodingService implements GeocodingService {
  private readonly arcgis = inject(ArcgisClient);

  getLocationCoords(match: PlaceMatch): Observable<PlaceMatch> {
    return this.arcgis.find(asQuestion(match)).pipe(
      needs({ location: { x: true, y: true } }),
      map(({ location }) => ({ ...match, lat: location.y, lng: location.x })),
    );
  }

  getLocationDetails(match: PlaceMatch): Observable<PlaceAddress> {
    return this.arcgis.find({ ...asQuestion(match), outFields: OUTFIELDS }).pipe(
      needs({ attributes: {} }),
      map(({ attributes }) => ({
        street: attributes['StAddr'],
        city: attributes['City'],
        state: attributes['RegionAbbr'],
        country: attributes['Country'],
        zip: attributes['Postal'],
      })),
    );
  }

  clearSessionToken(): void {
    // ArcGIS has none.
  }

  getGeoLocations(text: string): Observable<PlaceMatch[]> {
    return this.arcgis
      .suggest(text)
      .pipe(map((suggestions) => suggestions.map((match) => ({ ...match, displayName: match.text }))));
  }
}

/** The API's matches are looked up here too, when its own look-up fails. Not all of them have a key. */
function asQuestion({ displayName = '', magicKey }: PlaceMatch) {
  return { singleLine: displayName, ...(magicKey && { magicKey }) };
}
