/*
 * Fetches the facts of a flight over HTTP and unwraps the first entry of the answer's `detail`
 * array.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { FlightInformation } from './flight-details.model';

@Injectable({ providedIn: 'root' })
export class FlightDetailsService {
  private readonly http = inject(HttpClient);

  /** Facts about a flight. Only the first of them counts. */
  get(toolKey: string, params: Record<string, string>): Observable<FlightInformation> {
    // The request goes out on subscription, not on the call. An empty `detail` makes `detail[0]`
    // undefined, which the last `needs` receives.
    return this.http
      .get<{ detail: FlightInformation[] }>(apiUrl`/flights/${toolKey}/flight_details.json`, { params })
      .pipe(
        needs({ detail: [] }),
        map(({ detail }) => detail[0]),
        needs(true),
      );
  }
}
