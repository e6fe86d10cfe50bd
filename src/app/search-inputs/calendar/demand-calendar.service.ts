import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** How strongly a day is searched around a place. */
export interface DemandDay {
  /** "2027-03-28" */
  check_in: string;
  demand: string;
}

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
