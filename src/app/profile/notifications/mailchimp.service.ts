/*
 * Reads and changes a member's interests over HTTP. The observables are cold: a request goes out
 * only when someone subscribes.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { MemberInterest } from '@app/account/member/profile.model';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** What members want to hear of, by push and by mail. */
@Injectable({ providedIn: 'root' })
export class MailchimpService {
  private readonly http = inject(HttpClient);

  getMemberInterests(email: string): Observable<MemberInterest[]> {
    return this.http
      .get<MemberInterest[]>(apiUrl`/api/v1/ups_email_subscriptions/interests?email=${email}`)
      .pipe(needs([]));
  }

  setMemberStatus(interest: {
    name: string;
    subscribed: boolean;
  }): Observable<{ interests: MemberInterest[] }> {
    // Sends one interest, but the answer holds a list.
    return this.http
      .patch<{
        interests: MemberInterest[];
      }>(apiUrl`/api/v1/ups_email_subscriptions/updateSubscription`, interest)
      .pipe(needs({ interests: [] }));
  }
}
