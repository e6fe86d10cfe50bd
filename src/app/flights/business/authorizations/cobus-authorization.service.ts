/*
 * Fetches the company trips that wait to be booked. Nothing is sent by calling the method alone:
 * the GET goes out when someone subscribes, and its answer passes through `needs` with an empty
 * list.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { PendingCobusAuthorization } from './pending-authorization.model';

@Injectable({ providedIn: 'root' })
export class CobusAuthorizationService {
  private readonly http = inject(HttpClient);

  /** The company trips that the member may book. */
  getPendingAuthorizations(): Observable<PendingCobusAuthorization[]> {
    return this.http
      .get<PendingCobusAuthorization[]>(apiUrl`/api/v1/flights/pending_authorizations.json`)
      .pipe(needs([]));
  }
}
