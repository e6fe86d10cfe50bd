/*
 * Asks the API whether the business switch is to be shown: one GET for each subscription, whose
 * answer passes through `needs` along with the one field that callers read.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** Whether the member may search for a business trip. */
@Injectable({ providedIn: 'root' })
export class BusinessTravelService {
  private readonly http = inject(HttpClient);

  getBusinessToggle(): Observable<{ show_business_toggle: boolean }> {
    return this.http
      .get<{ show_business_toggle: boolean }>(apiUrl`/api/v1/profile/show_business_toggle.json`)
      .pipe(needs({ show_business_toggle: true }));
  }
}
