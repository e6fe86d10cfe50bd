import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { Member } from '@app/core/store/auth/session.model';

/** The new member; `airline` is the code of the airline. */
export type RegisteredMember = Member & { airline?: string; confirmed_at?: string | null };

@Injectable({ providedIn: 'root' })
export class RegistrationService {
  private readonly http = inject(HttpClient);

  register(credentials: object): Observable<{ member: RegisteredMember }> {
    return this.http
      .post<{ member: RegisteredMember }>(apiUrl`/api/v1/members`, credentials, {
        headers: { 'No-Auth': 'true' },
      })
      .pipe(needs({ member: {} }));
  }

  /** `id` is the new member's; `result` is a text for them. */
  confirmEmail(id: string, token: string): Observable<{ result?: string } | null> {
    return this.http.get<{ result?: string } | null>(apiUrl`/api/v1/confirm_emails/${id}.json`, {
      params: { token },
      headers: { 'No-Auth': 'true' },
    });
  }
}
