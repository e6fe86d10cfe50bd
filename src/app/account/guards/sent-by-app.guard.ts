import { inject } from '@angular/core';
import { CanMatchFn } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { lacksEmail } from './register-email.guard';

/**
 * For pages that set a new password or address and ask for no old one: they are only there for members whom the app
 * itself sends to them, also after a reload. To all others the address is an unknown one.
 */
const onlyFor =
  (isSent: (member: User) => boolean): CanMatchFn =>
  () => {
    const session = inject(Store).selectSignal(selectCurrentSession)();
    return !!session && isSent(session);
  };

export const firstTimeLoginGuard = onlyFor(({ first_time_login }) => !!first_time_login);
export const lacksEmailGuard = onlyFor(lacksEmail);
