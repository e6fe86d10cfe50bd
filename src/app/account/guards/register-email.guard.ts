import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { map, Observable, take } from 'rxjs';
import { selectUser } from '@app/core/store/auth/auth.selectors';

/** Sends a member without a personal e-mail address to register one. */
@Injectable({ providedIn: 'root' })
export class RegisterEmailGuard implements CanActivate {
  private readonly store = inject(Store);
  private readonly router = inject(Router);

  canActivate(): Observable<boolean | UrlTree> {
    return this.store.select(selectUser).pipe(
      take(1),
      map((user) => {
        const hasToRegister =
          user?.member?.member_id &&
          !user.call_center_admin &&
          !user.first_time_login_session &&
          !user.account?.personalEmail;
        return hasToRegister ? this.router.parseUrl('/register-email') : true;
      }),
    );
  }
}
