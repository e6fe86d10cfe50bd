import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defaultIfEmpty, EMPTY, Observable, retry, timer } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** A state or province of a country. */
export interface State {
  code: string;
  name: string;
}

@Injectable({ providedIn: 'root' })
export class StateService {
  private readonly http = inject(HttpClient);

  /** Fails with the status 404 where a country has no states. */
  get(countryCode: string): Observable<State[]> {
    return this.http
      .get<State[]>(apiUrl`/api/v1/states.json`, {
        params: { country_code: countryCode },
        headers: { expirationTimeCache: '86400' },
      })
      .pipe(needs([]));
  }

  /** None where a country has no states. Asks until there is an answer: a choice without any would hold a form up. */
  getChoices(countryCode: string): Observable<State[]> {
    return this.get(countryCode).pipe(
      retry({ delay: ({ status }) => (status === 404 ? EMPTY : timer(3000)) }),
      defaultIfEmpty([]),
    );
  }
}
