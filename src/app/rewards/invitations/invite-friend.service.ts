/*
 * Reads the member's past invitations and own invite code from the API. Nothing is sent until a
 * caller subscribes, and both answers pass through `needs` before the caller gets them.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

export type InviteStatus = 'rewarded' | 'confirmed' | 'pending';

export interface PastInvite {
  alias?: string;
  description?: string;
  email?: string;
  /**
   * An invitation may carry the last two, but nobody can ask for a list of them, as `InviteStatus`
   * leaves them out.
   */
  status: InviteStatus | 'invalid' | 'suspicious';
  /** The reward in US dollars. */
  amount?: number;
}

@Injectable({ providedIn: 'root' })
export class InviteFriendService {
  private readonly http = inject(HttpClient);

  /** Those of one status. The first page is 1. */
  getAllInvites(status: InviteStatus, offset: number, limit: number): Observable<PastInvite[]> {
    // The answer keeps its lists under the names of the statuses. Just the requested one is
    // demanded, then taken out.
    return this.http
      .get<{ invites: Record<InviteStatus, PastInvite[]> }>(apiUrl`/api/v1/rms_invites/all_invites`, {
        params: { offset, limit, status },
      })
      .pipe(
        needs({ invites: { [status]: [] } }),
        map(({ invites }) => invites[status]),
      );
  }

  /** The member's own code, for inviting others. */
  getInviteCode(): Observable<{ code: string }> {
    return this.http
      .get<{ code: string }>(apiUrl`/api/v1/rms_invites/invite_code`)
      .pipe(needs({ code: true }));
  }
}
