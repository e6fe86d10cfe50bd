import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';

/** What the API gets of a member's feedback. */
export interface FeedbackJson {
  platform: string;
  model: string;
  /** Of the phone's operating system. */
  version: string;
  stars: number;
  comments: string;
  email?: string;
  id?: number;
  id_members?: number;
  app_version: string;
  /** MM-DD-YYYY. */
  date: string;
  user_type: string;
  airline_code?: string;
  /** Joined by ",". */
  areas_to_improve: string;
}

/** Each feedback page has its own record, which knows its request. */
export interface Feedback {
  toJsonRequest(): Partial<FeedbackJson>;
}

@Injectable({ providedIn: 'root' })
export class FeedbackService {
  private readonly http = inject(HttpClient);

  post(feedback: Feedback): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/user_feedback.json`, feedback.toJsonRequest());
  }
}
