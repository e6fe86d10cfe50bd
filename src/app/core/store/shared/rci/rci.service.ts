/*
 * Reads the redirect address with a GET, which HttpClient sends once per subscription and not
 * before.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

@Injectable({ providedIn: 'root' })
export class RciService {
  private readonly http = inject(HttpClient);

  getRciRedirect(): Observable<{ redirect_to: string }> {
    // The key given to `needs` is the field that rciReducer reads later.
    return this.http
      .get<{ redirect_to: string }>(apiUrl`/api/v1/rci/redirect.json`)
      .pipe(needs({ redirect_to: true }));
  }
}
