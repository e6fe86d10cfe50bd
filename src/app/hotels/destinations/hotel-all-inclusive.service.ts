/*
 * Fetches the groups of all-inclusive destinations for the effect.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { AllInclusiveGroups } from './hotel-destination.model';

@Injectable({ providedIn: 'root' })
export class HotelAllInclusiveService {
  private readonly http = inject(HttpClient);

  /**
   * Nothing is sent until someone subscribes, and each subscription sends a request. The spec
   * finds it by the `expirationTimeCache` header, so the two have to change together.
   */
  get(): Observable<AllInclusiveGroups> {
    return this.http
      .get<AllInclusiveGroups>(apiUrl`/api/v1/hotels/all_inclusives.json`, {
        headers: { expirationTimeCache: '3600' },
      })
      .pipe(needs([]));
  }
}
