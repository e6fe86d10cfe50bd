import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { UnlinkEmailActions } from '@app/account/member/store/profile.actions';

/** What the app does with an address that another account holds. */
@Injectable({ providedIn: 'root' })
export class TakenEmail {
  private readonly store = inject(Store);
  private readonly router = inject(Router);

  /** Offers to set it free. Only from here on does the app take it from the link of a mail. */
  async offer(newMemberEmail: string, redirectTo: string): Promise<void> {
    this.store.dispatch(UnlinkEmailActions.emailTaken({ memberEmail: newMemberEmail }));
    await this.router.navigate(['/duplicate-email', { newMemberEmail, redirectTo }]);
  }
}
