import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { User } from '@app/core/store/auth/session.model';

/** Some airlines want their members to renew the password every so many days. */
@Injectable({ providedIn: 'root' })
export class PasswordExpiredHelper {
  readonly PASSWORD_EXPIRED_AIRLINE_FEATURE = 'new_password';

  /** `features` are the member's feature names. */
  featureIsEnable(features: string[], user: User | null): boolean {
    return (
      features.includes(this.PASSWORD_EXPIRED_AIRLINE_FEATURE) &&
      !!user &&
      !user.generic_user &&
      !user.call_center_admin &&
      !user.cobus_authorization &&
      !user.account?.restricted
    );
  }

  /** Who has never changed the password has it since signing up. */
  passwordExpired(user: User | null, days: number): boolean {
    const since = user?.member?.password_updated_at || user?.account?.signupDate;
    return !!since && dayjs().diff(since, 'day') > days;
  }
}
