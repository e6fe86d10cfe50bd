/*
 * Fetches the hotel deal destinations, grouped by region, for the effect that loads them. The
 * grouping is asked for with `type=by_regions`, and the answer passes through `needs([])` before
 * it reaches the subscriber.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { DealRegion } from './deal-region.model';

@Injectable({ providedIn: 'root' })
export class HotelDealsService {
  private readonly http = inject(HttpClient);

  destinations(): Observable<DealRegion[]> {
    return this.http
      .get<DealRegion[]>(apiUrl`/api/v1/hotels/deal_destinations.json`, {
        params: { type: 'by_regions' },
        headers: { expirationTimeCache: '3600' },
      })
      .pipe(needs([]));
  }
}
