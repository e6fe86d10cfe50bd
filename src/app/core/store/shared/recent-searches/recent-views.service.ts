/*
 * Fetches recently viewed hotels for HotelRecentViewsEffects.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { RecentHotelView } from './recent-search.model';

@Injectable({ providedIn: 'root' })
export class RecentViewsService {
  private readonly http = inject(HttpClient);

  /**
   * Returns views as the API sends them, wrapped in `data`; the choice by check-in date is made in
   * the reducer, so other callers would get past stays too.
   */
  hotels(): Observable<{ data: RecentHotelView[] }> {
    return this.http
      .get<{ data: RecentHotelView[] }>(apiUrl`/api/v1/recent_hotel_views.json`, {
        params: { enable: '' },
      })
      .pipe(needs({ data: [] }));
  }
}
