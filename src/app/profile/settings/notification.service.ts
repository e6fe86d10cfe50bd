/*
 * Posts an empty body to the test endpoint and passes the reply on untouched, so a failed request
 * reaches the subscriber as an error.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';

@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly http = inject(HttpClient);

  /** Asks for a push message to the member's phone. */
  sendTestNotification(): Observable<{ status?: boolean } | null> {
    return this.http.post<{ status?: boolean } | null>(apiUrl`/api/v1/notification/test.json`, {});
  }
}
