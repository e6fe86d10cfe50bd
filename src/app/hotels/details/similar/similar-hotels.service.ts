/*
 * Fetches recommended hotels with one GET, passing the parameters on as the query string. Nothing
 * is sent before someone subscribes, and each subscription sends a request of its own.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { HotelSearchResponse } from '@app/hotels/results/hotel-results.model';

@Injectable({ providedIn: 'root' })
export class SimilarHotelsService {
  private readonly http = inject(HttpClient);

  get(params: Record<string, string>): Observable<HotelSearchResponse> {
    return this.http.get<HotelSearchResponse>(apiUrl`/api/v3/recommendations/hotels`, { params });
  }
}
