import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

export type InvitationState = 'open' | 'expired' | 'disabled';

@Injectable({ providedIn: 'root' })
export class InvitationService {
  private readonly http = inject(HttpClient);

  /**
   * What has become of an invitation. `uniqueCode` is that of an invitation to one address. Where the API gives no
   * answer the invitation counts as open: the registration will tell.
   */
  stateOf(inviteCode: string, uniqueCode: string): Observable<InvitationState> {
    return forkJoin([
      answered(this.validInviteCode(inviteCode)),
      uniqueCode ? answered(this.validateExpirationInvite(uniqueCode)) : of(undefined),
    ]).pipe(
      map(([code, link]) => {
        if (code?.disabled_invite) return 'disabled';
        return (code && !code.enable_invite) || (link && !link.link_enabled) ? 'expired' : 'open';
      }),
    );
  }

  /** The address that an invitation was sent to, if it is known. */
  inviteeOf(uniqueCode: string): Observable<string | undefined> {
    return answered(
      this.http.get<{ user?: { description?: string } }>(apiUrl`/api/v1/rms_invites/get_invited_by_unique`, {
        params: { inviteCode: uniqueCode },
      }),
    ).pipe(map((answer) => answer?.user?.description));
  }

  /** Neither disabled nor enabled: the invitation has expired. */
  private validInviteCode(
    inviteCode: string,
  ): Observable<{ disabled_invite?: boolean; enable_invite?: boolean }> {
    return this.http
      .get<{ disabled_invite?: boolean; enable_invite?: boolean }>(
        apiUrl`/api/v1/rms_invites/validate_invite_code`,
        { params: { inviteCode } },
      )
      .pipe(needs({}));
  }

  private validateExpirationInvite(uniqueCode: string): Observable<{ link_enabled: boolean }> {
    return this.http
      .get<{ link_enabled: boolean }>(apiUrl`/api/v1/rms_invites/validate_expiration_invite`, {
        params: { uniqueCode },
      })
      .pipe(needs({ link_enabled: true }));
  }
}

function answered<T>(request: Observable<T>): Observable<T | undefined> {
  return request.pipe(catchError(() => of(undefined)));
}
