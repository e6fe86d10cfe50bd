import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { HotelWatcher, HotelWatcherParams } from './hotel-watchlist.model';

@Injectable({ providedIn: 'root' })
export class WatchlistService {
  private readonly http = inject(HttpClient);

  getHotelWatchers(): Observable<{ data: HotelWatcher[]; meta?: unknown }> {
    return this.http
      .get<{ data: HotelWatcher[]; meta?: unknown }>(apiUrl`/api/v1/hotels/watchers.json`)
      .pipe(needs({ data: [] }));
  }

  createHotelWatchlist(params: HotelWatcherParams): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/hotels/watchers.json`, params);
  }

  deleteWatcher(id: HotelWatcher['id']): Observable<unknown> {
    return this.http.delete(apiUrl`/api/v1/hotels/watchers/${id}.json`);
  }
}
