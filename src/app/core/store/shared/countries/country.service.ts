/*
 * Fetches the countries, either for somebody who waits for them or in the background.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { inBackground } from '@app/core/http/background.interceptor';
import { needs } from '@app/core/http/needs';
import { Country } from './country.model';

@Injectable({ providedIn: 'root' })
export class CountryService {
  private readonly http = inject(HttpClient);

  getAll(isAwaited = false): Observable<Country[]> {
    // Spreading `false` adds no options, so an awaited call has just the params. Any other call,
    // including `getAll()`, also gets what `inBackground` returns.
    return this.http
      .get<Country[]>(apiUrl`/api/v1/countries.json`, {
        params: { nanp: true },
        ...(!isAwaited && inBackground('reference data')),
      })
      .pipe(needs([]));
  }
}
