/*
 * Reads and writes the member's kept searches over HTTP, under the tool that they belong to. Each
 * method returns an Observable of `HttpClient`, so no request goes out before someone subscribes,
 * and each further subscription sends it anew.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { CheckLoadsSavedSearch, CheckLoadsSaveRequest, SavedFlights } from './check-loads.model';

/** The searches for free seats that the member has kept. */
@Injectable({ providedIn: 'root' })
export class CheckLoadsService {
  private readonly http = inject(HttpClient);

  saveSearch(toolKey: string, body: CheckLoadsSaveRequest): Observable<unknown> {
    return this.http.post(apiUrl`/flights/${toolKey}/check_load.json`, body);
  }

  /**
   * The list has a path of its own, with a version and a plural; the other methods share
   * `check_load`.
   */
  getSearches(toolKey: string): Observable<CheckLoadsSavedSearch[]> {
    return this.http
      .get<CheckLoadsSavedSearch[]>(apiUrl`/api/v2/flights/${toolKey}/check_loads_searches.json`)
      .pipe(needs([]));
  }

  /**
   * Tool "check_loads" and id 7 give the path `/flights/check_loads/check_load/7.json`.
   */
  getSearchById(toolKey: string, id: number | string): Observable<SavedFlights> {
    return this.http.get<SavedFlights>(apiUrl`/flights/${toolKey}/check_load/${id}.json`).pipe(needs({}));
  }

  delete(toolKey: string, id: number | string): Observable<unknown> {
    return this.http.delete(apiUrl`/flights/${toolKey}/check_load/${id}.json`);
  }
}
