/*
 * Fetches airports from the API, either the whole list or those around a position. Only the whole
 * list is marked as background work.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { inBackground } from '@app/core/http/background.interceptor';
import { needs } from '@app/core/http/needs';
import { Coordinates } from './coordinates.model';

/** Airports come as texts, which `AirportsHelper` reads. */
@Injectable({ providedIn: 'root' })
export class AirportsService {
  private readonly http = inject(HttpClient);

  /**
   * A missing or empty code leaves the parameter out altogether, so the request never carries an
   * empty `airlineCode`.
   */
  getAirports(airlineCode?: string): Observable<string[]> {
    return this.http
      .get<string[]>(apiUrl`/airports`, {
        params: airlineCode ? { airlineCode } : {},
        ...inBackground('airports'),
      })
      .pipe(needs([]));
  }

  getNearbyAirports({ latitude, longitude }: Coordinates): Observable<string[]> {
    return this.http
      .get<string[]>(apiUrl`/airports/location`, { params: { latitude, longitude } })
      .pipe(needs([]));
  }
}
