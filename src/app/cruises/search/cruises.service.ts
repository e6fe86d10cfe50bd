import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';
import { needs } from '@app/core/http/needs';
import { environment } from '@app/core/settings/environment';
import { CruiseSearchCriteria } from './cruise-search.model';

/** Asks the engine that searches and books cruises. */
@Injectable({ providedIn: 'root' })
export class CruisesService {
  private readonly http = inject(HttpClient);

  /** What it offers for a query of `generateTravTechParams`; switched off, it offers nothing. */
  getSearchCriteria(query: string): Observable<CruiseSearchCriteria> {
    const { searchCriteria } = environment.cruiseExternalUrls;
    if (!searchCriteria) return of({});
    return this.http
      .get<CruiseSearchCriteria>(`${searchCriteria}?${query}`, { headers: { 'No-Auth': 'true' } })
      .pipe(needs({}));
  }
}
