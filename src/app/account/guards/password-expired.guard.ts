import { inject, Injectable } from '@angular/core';
import { CanActivate } from '@angular/router';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { delay, map, Observable, of } from 'rxjs';
import { MfaHelper } from '@app/account/mfa/mfa.helper';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { selectAppConfig, selectLastFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { awaitFeatures } from './await-features';
import { GuardDialogues } from './guard-dialogues.service';
import { PasswordExpiredHelper } from './password-expired.helper';

const DAYS_BY_DEFAULT = 365;

/** Lets nobody in whose password is too old, and offers to renew it. */
@Injectable({ providedIn: 'root' })
export class PasswordExpiredGuard implements CanActivate {
  private readonly store = inject(Store);
  private readonly features$ = awaitFeatures();
  private readonly passwordExpiredHelper = inject(PasswordExpiredHelper);
  private readonly mfaHelper = inject(MfaHelper);
  private readonly guardDialogues = inject(GuardDialogues);
  private readonly dialogues = inject(DialogueService);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly lastFeatures = this.store.selectSignal(selectLastFeatureFlags);

  canActivate(): Observable<boolean> {
    // Most passwords are new enough, or may be old. Where the names of the last load say so, nobody waits for new ones.
    const lastFeatures = this.lastFeatures() ?? [this.passwordExpiredHelper.PASSWORD_EXPIRED_AIRLINE_FEATURE];
    if (!this.isDue(lastFeatures)) return of(true);

    return this.features$.pipe(
      // When a guard before this one refuses, the router drops this stream, and with it the dialogue.
      delay(0),
      map((features) => {
        // Meanwhile the API may have told of a change elsewhere.
        const isDue = this.isDue(features);
        // Enrolling comes first. It repeats the navigation, and then it is this guard's turn.
        if (isDue && !this.mfaHelper.mustEnroll(this.user(), features)) {
          void this.guardDialogues.ask(() => this.renew());
        }
        return !isDue;
      }),
    );
  }

  private isDue(features: string[]): boolean {
    const days = Number(this.appConfig()?.['password_expiration_days']) || DAYS_BY_DEFAULT;
    const user = this.user();
    return (
      this.passwordExpiredHelper.featureIsEnable(features, user) &&
      this.passwordExpiredHelper.passwordExpired(user, days)
    );
  }

  private async renew(): Promise<boolean> {
    if (this.dialogues.isOpen()) return false;

    const form = import('@app/account/passwords/change-password.component').then(
      (m) => m.ChangePasswordComponent,
    );
    const confirmLogout = await this.dialogues.open(form, {
      heading: _('change_password.expired_password_title'),
      inputs: { requestMFA: !!this.user()?.member.mfaEmail, user: this.user()!, passwordExpired: true },
    });
    if (confirmLogout === null) this.store.dispatch(AuthApiActions.logout());
    // With true the member wanted to be logged out everywhere.
    return confirmLogout === false;
  }
}
