/*
 * Fetches the currency configuration and returns it under the API's own field name, which
 * `CurrencyEffects` relies on when it takes the list out.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

@Injectable({ providedIn: 'root' })
export class CurrencyService {
  private readonly http = inject(HttpClient);

  getBookableCurrencies(): Observable<{ enabled_booking_currencies: string[] }> {
    return this.http
      .get<{ enabled_booking_currencies: string[] }>(apiUrl`/api/v1/currency_config.json`)
      .pipe(needs({ enabled_booking_currencies: [] }));
  }
}
