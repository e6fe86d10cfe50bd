/*
 * Calls the API to create an account, to complete one that the airline made, and to confirm an
 * email. The first two also tell analytics of the sign-up once the API has accepted, through the
 * shared reportSignUp. A request goes out only when its observable is subscribed to, and once more
 * with each further subscription.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { Member, User } from '@app/core/store/auth/session.model';
import { ErrorReporter } from '@app/core/vendors/error-reporter';

/** The new member; `airline` is the code of the airline. */
export type RegisteredMember = Member & { airline?: string; confirmed_at?: string | null };

export interface FirstTimeCredentials {
  email: string;
  /** Calling code, area and number joined by "|". */
  phone_number: string;
  new_password: string;
  confirm_new_password: string;
}

@Injectable({ providedIn: 'root' })
export class RegistrationService {
  private readonly http = inject(HttpClient);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly errorReporter = inject(ErrorReporter);

  register(credentials: object): Observable<{ member: RegisteredMember }> {
    // The answer has the airline's code under airline; the copy offers it to analytics as
    // airline_code too. The report is not awaited, so the subscriber gets the member without
    // waiting for it.
    return this.http
      .post<{ member: RegisteredMember }>(apiUrl`/api/v1/members`, credentials, {
        headers: { 'No-Auth': 'true' },
      })
      .pipe(
        needs({ member: {} }),
        tap(({ member }) => this.reportSignUp({ member: { ...member, airline_code: member.airline } })),
      );
  }

  /** For a member who got the account from the airline. */
  setUp(credentials: FirstTimeCredentials, user: User): Observable<unknown> {
    return this.http.post(apiUrl`/first_time.json`, credentials).pipe(tap(() => this.reportSignUp(user)));
  }

  /** `id` is the new member's; `result` is a text for them. */
  confirmEmail(id: string, token: string): Observable<{ result?: string } | null> {
    return this.http.get<{ result?: string } | null>(apiUrl`/api/v1/confirm_emails/${id}.json`, {
      params: { token },
      headers: { 'No-Auth': 'true' },
    });
  }

  private async reportSignUp(user: Pick<User, 'member'> & Partial<User>): Promise<void> {
    // Nobody awaits this promise, so a failure has to be caught here or it would become an
    // unhandled rejection. The member is introduced before the event is logged.
    try {
      await this.analyticsService.introduce({ ...user, total_spent: 0 });
      await this.analyticsService.logEvent('sign_up', {
        method: 'Email',
        message: 'Signup Success',
        success: true,
      });
    } catch (failure) {
      void this.errorReporter.capture(failure, 'sign_up');
    }
  }
}
