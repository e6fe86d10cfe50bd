import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { defer, finalize, Observable, shareReplay } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectCurrentSession, selectInvitedTravelerInfo } from '@app/core/store/auth/auth.selectors';
import { InvitedTravelerAirline } from '@app/core/store/auth/session.model';
import { OutcomeService } from '@app/core/store/outcome.service';
import { ProfileService } from './profile.service';

type Invitations = Observable<{ data: { available_airlines: InvitedTravelerAirline[] } }>;

/** Some members fly only because employees have invited them. */
@Injectable({ providedIn: 'root' })
export class InvitedTravelerService {
  private readonly profileService = inject(ProfileService);
  private readonly outcomes = inject(OutcomeService);
  private readonly session = inject(Store).selectSignal(selectCurrentSession);
  private readonly invitedTravelerInfo = inject(Store).selectSignal(selectInvitedTravelerInfo);

  private readonly underWay = new Map<string, Invitations>();

  /** Who asks while the same question is under way gets its answer. */
  load(employeeNumber: string): Invitations {
    const invitations$ =
      this.underWay.get(employeeNumber) ??
      this.profileService.getInvitedTravelerInfo(employeeNumber).pipe(
        finalize(() => this.underWay.delete(employeeNumber)),
        shareReplay({ bufferSize: 1, refCount: true }),
      );
    this.underWay.set(employeeNumber, invitations$);
    return invitations$;
  }

  /**
   * The id under which an invited member travels, once it is known who has invited them. Other members have none. It
   * fails as `loadInvitedUser` does.
   */
  travelerId(): Observable<number | undefined> {
    return defer(async () => {
      const { tools, account } = this.session() ?? {};
      if (tools?.includes('ticketing_invited') && account?.employeeNumber) {
        const end = await this.outcomes.of(
          AuthApiActions.loadInvitedUser({ employeeNumber: account.employeeNumber }),
          AuthApiActions.loadInvitedUserSuccess,
          AuthApiActions.loadInvitedUserFailure,
        );
        if (end && 'error' in end) throw end.error;
      }
      return this.invitedTravelerInfo()?.invitedTravelerSelected.id;
    });
  }
}
