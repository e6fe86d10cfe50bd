import { inject, Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';
import { InviteFriendService } from '@app/account/member/invite-friend.service';

export type InvitationState = 'open' | 'expired' | 'disabled';

@Injectable({ providedIn: 'root' })
export class InvitationService {
  private readonly inviteFriendService = inject(InviteFriendService);

  /**
   * What has become of an invitation. `uniqueCode` is that of an invitation to one address. Where the API gives no
   * answer the invitation counts as open: the registration will tell.
   */
  stateOf(inviteCode: string, uniqueCode: string): Observable<InvitationState> {
    return forkJoin([
      answered(this.inviteFriendService.validInviteCode(inviteCode)),
      uniqueCode ? answered(this.inviteFriendService.validateExpirationInvite(uniqueCode)) : of(undefined),
    ]).pipe(
      map(([code, link]) => {
        if (code?.disabled_invite) return 'disabled';
        return (code && !code.enable_invite) || (link && !link.link_enabled) ? 'expired' : 'open';
      }),
    );
  }

  /** The address that an invitation was sent to, if it is known. */
  inviteeOf(uniqueCode: string): Observable<string | undefined> {
    return answered(this.inviteFriendService.getInvitedByUnique(uniqueCode)).pipe(
      map((answer) => answer?.user?.description),
    );
  }
}

function answered<T>(request: Observable<T>): Observable<T | undefined> {
  return request.pipe(catchError(() => of(undefined)));
}
