/*
 * Sends the same request as its namesake in `authorizations`, typed with the other model. To
 * Angular the two are separate services, so the path of the import decides which one is injected.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { PendingAuthorization } from './authorization.model';

@Injectable({ providedIn: 'root' })
export class CobusAuthorizationService {
  private readonly http = inject(HttpClient);

  /** The company trips that the member may book. */
  getPendingAuthorizations(): Observable<PendingAuthorization[]> {
    return this.http
      .get<PendingAuthorization[]>(apiUrl`/api/v1/flights/pending_authorizations.json`)
      .pipe(needs([]));
  }
}
