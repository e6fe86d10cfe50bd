/*
 * Talks to the API about recent hotel, car and flight searches. Each method returns an observable
 * that sends its request on subscription, and the effects turn the answers into actions.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { RecentAirport, RecentCarSearch, RecentHotelSearch } from './recent-search.model';

@Injectable({ providedIn: 'root' })
export class RecentSearchesService {
  private readonly http = inject(HttpClient);

  hotels(): Observable<{ data: RecentHotelSearch[] }> {
    return this.http
      .get<{ data: RecentHotelSearch[] }>(apiUrl`/api/v1/recent_hotel_searches.json`, {
        params: { enable: '' },
      })
      .pipe(needs({ data: [] }));
  }

  /**
   * Deletes at the path that hotels() reads, with the destination as a query parameter; the
   * answer's type is unknown because its caller ignores it.
   */
  archiveHotelSearch(destination: string): Observable<unknown> {
    return this.http.delete(apiUrl`/api/v1/recent_hotel_searches.json`, { params: { destination } });
  }

  cars(): Observable<{ data: RecentCarSearch[] }> {
    return this.http
      .get<{ data: RecentCarSearch[] }>(apiUrl`/api/v1/recent_car_searches.json`, {
        params: { enable: '' },
      })
      .pipe(needs({ data: [] }));
  }

  /**
   * One endpoint serves both directions, so `type` alone decides which list comes back.
   */
  airports(type: 'departure' | 'arrival'): Observable<{ data: RecentAirport[] }> {
    return this.http
      .get<{ data: RecentAirport[] }>(apiUrl`/api/v1/recent_flight_search_destinations.json`, {
        params: { type },
      })
      .pipe(needs({ data: [] }));
  }
}
