import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';

/** Airports come as texts, which `AirportsHelper` reads. */
@Injectable({ providedIn: 'root' })
export class AirportsService {
  private readonly http = inject(HttpClient);

  /** Those of one airline, or all. */
  getAirports(airlineCode?: string, options: { context?: HttpContext } = {}): Observable<string[]> {
    return this.http
      .get<string[]>(apiUrl`/airports`, { params: airlineCode ? { airlineCode } : {}, ...options })
      .pipe(needs([]));
  }

  getNearbyAirports({ latitude, longitude }: Coordinates): Observable<string[]> {
    return this.http
      .get<string[]>(apiUrl`/airports/location`, { params: { latitude, longitude } })
      .pipe(needs([]));
  }
}
