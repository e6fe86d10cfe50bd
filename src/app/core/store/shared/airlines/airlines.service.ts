import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, retry } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { inBackground } from '@app/core/http/background.interceptor';
import { named } from '@app/core/http/named';
import { needs } from '@app/core/http/needs';
import { Airline } from './airline.model';

@Injectable({ providedIn: 'root' })
export class AirlinesService {
  private readonly http = inject(HttpClient);

  /** Nobody can log in without this list, so that it is worth several attempts. */
  getAirlines(isAwaited = false): Observable<Airline[]> {
    return this.http
      .get<Airline[]>(apiUrl`/airlines`, {
        headers: { 'No-Auth': 'true' },
        ...(!isAwaited && inBackground('reference data')),
      })
      .pipe(
        needs([]),
        retry(5),
        map((airlines) => named(airlines, 'code', 'name', 'display_name')),
      );
  }

  /** The codes of the airlines whose fares are priced in the reservation system. */
  getAirlinesPricingInCRS(employeeAirlineCode: string): Observable<string[]> {
    return this.http
      .get<string[]>(apiUrl`/general/airlines-pricing-in-crs`, {
        params: { employeeAirlineCode },
      })
      .pipe(needs([]));
  }
}
