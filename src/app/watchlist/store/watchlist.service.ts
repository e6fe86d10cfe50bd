/*
 * Makes the HTTP calls for watched hotels, watched flights and the member's notification
 * preferences. It keeps no state: the effects call it for loading, adding and removing, and bring
 * the results into the store. As usual with `HttpClient`, nothing is sent until the returned
 * observable is subscribed to, and each subscription sends a request of its own.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import {
  FlightWatcher,
  FlightWatcherRefreshReply,
  FlightWatcherRequest,
  WatchlistPreferences,
} from './flight-watchlist.model';
import { HotelWatcher, HotelWatcherParams } from './hotel-watchlist.model';

@Injectable({ providedIn: 'root' })
export class WatchlistService {
  private readonly http = inject(HttpClient);

  /**
   * The list comes wrapped in `data`; `needs` is given the shape that the callers rely on.
   */
  getHotelWatchers(): Observable<{ data: HotelWatcher[] }> {
    return this.http
      .get<{ data: HotelWatcher[] }>(apiUrl`/api/v1/hotels/watchers.json`)
      .pipe(needs({ data: [] }));
  }

  createHotelWatchlist(params: HotelWatcherParams): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/hotels/watchers.json`, params);
  }

  deleteWatcher(id: HotelWatcher['id']): Observable<unknown> {
    return this.http.delete(apiUrl`/api/v1/hotels/watchers/${id}.json`);
  }

  /**
   * Unlike the hotels' list, this one is a bare array.
   */
  getFlightWatchers(): Observable<FlightWatcher[]> {
    return this.http.get<FlightWatcher[]>(apiUrl`/api/v1/flights/watchers.json`).pipe(needs([]));
  }

  /** `toolKey` names the tool under which the flight was found. */
  createFlightWatchlist(toolKey: string, request: FlightWatcherRequest): Observable<unknown> {
    // With 'listing' the path is /flights/listing/check_load_watcher.json, which lacks the /api/v1
    // of the other flight calls.
    return this.http.post(apiUrl`/flights/${toolKey}/check_load_watcher.json`, request);
  }

  /**
   * Takes the watcher's `api_id`, not its `id`: 'a1' leads to /api/v1/flights/watchers/a1.json.
   */
  deleteFlightWatcher(apiId: string): Observable<unknown> {
    return this.http.delete(apiUrl`/api/v1/flights/watchers/${apiId}.json`);
  }

  getWatcherById(id: string): Observable<FlightWatcher> {
    return this.http.get<FlightWatcher>(apiUrl`/api/v1/flights/watchers/${id}.json`);
  }

  updateFlightWatchlist(body: object): Observable<unknown> {
    return this.http.patch(apiUrl`/api/v1/flights/watchers/update.json`, body);
  }

  /** Has the flight's load checked now. */
  updateFlightLoadWatcher(apiId: string): Observable<FlightWatcherRefreshReply> {
    return this.http
      .get<FlightWatcherRefreshReply>(apiUrl`/watchlist/watchers/${apiId}/refresh.json`)
      .pipe(needs({ watcher: true }));
  }

  /** Where the member wants to hear of changes. */
  getUserWatchlistPreferences(): Observable<WatchlistPreferences> {
    return this.http.get<WatchlistPreferences>(apiUrl`/api/v1/watchlist_preferences.json`);
  }

  /**
   * The body may hold just one of the two preferences, as it is sent with PATCH.
   */
  updateWatchlistPreferences(body: Partial<WatchlistPreferences>): Observable<unknown> {
    return this.http.patch(apiUrl`/api/v1/watchlist_preferences.json`, body);
  }
}
