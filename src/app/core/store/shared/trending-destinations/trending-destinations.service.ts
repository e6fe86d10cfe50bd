import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EMPTY, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { TrendingDestination } from './trending-destination.model';

@Injectable({ providedIn: 'root' })
export class TrendingDestinationsService {
  private readonly http = inject(HttpClient);

  /** Only hotels have trending destinations. Without a position the API takes 0, 0. */
  getTrendingDestinations(
    type: string,
    latitude: number | null,
    longitude: number | null,
  ): Observable<TrendingDestination[]> {
    if (type !== 'hotels') return EMPTY;
    return this.http
      .get<TrendingDestination[]>(apiUrl`/api/v2/trending/destinations`, {
        params: { latitude: latitude || 0, longitude: longitude || 0, limit: 10 },
      })
      .pipe(needs([]));
  }
}
