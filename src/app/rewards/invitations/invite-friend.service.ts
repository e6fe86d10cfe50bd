import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

export type InviteStatus = 'rewarded' | 'confirmed' | 'pending';

export interface PastInvite {
  alias?: string;
  description?: string;
  email?: string;
  status: InviteStatus | 'invalid' | 'suspicious';
  /** The reward in US dollars. */
  amount?: number;
}

export interface InviteStats {
  total_invited_users: number;
  total_invites_with_bookings: number;
  total_pending_invites: number;
  total_registered_invites: number;
  total_rewards_earned: number;
  total_potential_rewards: number;
}

@Injectable({ providedIn: 'root' })
export class InviteFriendService {
  private readonly http = inject(HttpClient);

  getAllInvites(
    status: InviteStatus,
    offset: number,
    limit: number,
  ): Observable<{ invites: Record<InviteStatus, PastInvite[]> }> {
    return this.http
      .get<{ invites: Record<InviteStatus, PastInvite[]> }>(apiUrl`/api/v1/rms_invites/all_invites`, {
        params: { offset, limit, status },
      })
      .pipe(needs({ invites: {} }));
  }

  getStatInvites(): Observable<{ stats: InviteStats }> {
    return this.http
      .get<{ stats: InviteStats }>(apiUrl`/api/v1/rms_invites/stats`)
      .pipe(needs({ stats: {} }));
  }

  /** The member's own code, for inviting others. */
  getInviteCode(): Observable<{ code: string }> {
    return this.http
      .get<{ code: string }>(apiUrl`/api/v1/rms_invites/invite_code`)
      .pipe(needs({ code: true }));
  }
}
