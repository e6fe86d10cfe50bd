/*
 * Fetches pictures by coordinates: a list for a single place, or one picture each for many places
 * in a single request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { DestinationImage, PlaceImage } from './destination-image.model';

/**
 * Coordinates may go out as text, while `PlaceImage` has them as numbers, so comparing the two
 * with `===` can fail.
 */
interface Place {
  latitude: number | string;
  longitude: number | string;
}

/** Pictures of places. */
@Injectable({ providedIn: 'root' })
export class DestinationImagesService {
  private readonly http = inject(HttpClient);

  getImages({ latitude, longitude }: Place): Observable<DestinationImage[]> {
    return this.http
      .get<DestinationImage[]>(apiUrl`/api/v1/hotels/destinations.json`, {
        params: { latitude, longitude },
        headers: { expirationTimeCache: '604800' },
      })
      .pipe(needs([]));
  }

  /** One for each place, in the same order; null where there is none. */
  getAllImages(places: Place[]): Observable<(PlaceImage | null)[]> {
    // Copying the two coordinates keeps any further fields of a place out of the body. Pair the
    // answer by position: if the second of three places has no picture, its null keeps the third
    // in place, so do not filter first.
    return this.http
      .post<(PlaceImage | null)[]>(
        apiUrl`/api/v1/hotels/destinations/all.json`,
        places.map(({ latitude, longitude }) => ({ latitude, longitude })),
      )
      .pipe(needs([]));
  }
}
