/*
 * Reads and writes the member's review state at one address, told apart by the HTTP method. As
 * with other calls of `HttpClient`, nothing is sent until the observable is subscribed to.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** Whether the member has rated the app, or never wants to. */
@Injectable({ providedIn: 'root' })
export class AppReviewsService {
  private readonly http = inject(HttpClient);

  get(): Observable<{ review_sent: boolean; review_denied: boolean }> {
    return this.http
      .get<{ review_sent: boolean; review_denied: boolean }>(apiUrl`/api/v1/members/reviews.json`)
      .pipe(needs({}));
  }

  post(): Observable<unknown> {
    // The body is empty: that a review was given is all this tells, neither stars nor text.
    return this.http.post(apiUrl`/api/v1/members/reviews.json`, {});
  }

  reviewDenied(): Observable<unknown> {
    return this.http.put(apiUrl`/api/v1/members/reviews.json`, { review_denied: true });
  }
}
