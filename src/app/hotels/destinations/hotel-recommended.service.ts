/*
 * Fetches the recommended destinations for the effect.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { RecommendedDestinations } from './hotel-destination.model';

@Injectable({ providedIn: 'root' })
export class HotelRecommendedService {
  private readonly http = inject(HttpClient);

  /**
   * Unlike the all-inclusive groups, the answer is an object with the list under `destinations`.
   * The spec recognises this request by its `expirationTimeCache` header too, so a changed value
   * has to change there as well.
   */
  get(): Observable<RecommendedDestinations> {
    return this.http
      .get<RecommendedDestinations>(apiUrl`/api/v1/hotels/top_destinations.json`, {
        headers: { expirationTimeCache: '3600' },
      })
      .pipe(needs({ destinations: [] }));
  }
}
