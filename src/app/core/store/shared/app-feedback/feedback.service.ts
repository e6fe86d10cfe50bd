/*
 * Sends feedback to the API. The body comes from `toJsonRequest()`, so a plain object with the
 * same fields but without that method would not do.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { Feedback } from './app-feedback.model';

@Injectable({ providedIn: 'root' })
export class FeedbackService {
  private readonly http = inject(HttpClient);

  post(feedback: Feedback): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/user_feedback.json`, feedback.toJsonRequest());
  }
}
