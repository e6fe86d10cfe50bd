/*
 * Fetches the stand-by lists of a flight, for the dialogue as well as for the effect. The tool key
 * goes into the path and the flight into the query.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { StandByEntry } from './stand-by-list.model';

@Injectable({ providedIn: 'root' })
export class StandByListService {
  private readonly http = inject(HttpClient);

  /** Who waits for a seat of one segment. */
  getStandbyList(
    toolKey: string,
    params: Record<string, string>,
  ): Observable<{ flightLists: StandByEntry[] }> {
    // Nothing is sent before someone subscribes, and each subscription sends a request of its own.
    return this.http
      .get<{ flightLists: StandByEntry[] }>(apiUrl`/flights/${toolKey}/stand_by_lists.json`, { params })
      .pipe(needs({ flightLists: [] }));
  }
}
