import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { DemandDay } from './demand-day.model';

/** How strongly each day is searched around a place. */
@Injectable({ providedIn: 'root' })
export class DemandCalendarService {
  private readonly http = inject(HttpClient);

  get(latitude: string | number, longitude: string | number): Observable<DemandDay[]> {
    return this.http
      .get<DemandDay[]>(apiUrl`/api/pricing-insights/demand-calendar`, {
        params: { lat: latitude, lng: longitude },
      })
      .pipe(needs([]));
  }
}
