/*
 * Redirects to the registration of an address when the user in the store lacks one, and otherwise
 * lets the navigation go on.
 */
import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { map, Observable, take } from 'rxjs';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';

/**
 * An empty address counts as none. Without a member_id nobody is held up.
 */
export const lacksEmail = ({ member, account, ...session }: User): boolean =>
  !!member?.member_id &&
  !session.call_center_admin &&
  !session.first_time_login_session &&
  !account?.personalEmail;

/** Sends a member without a personal e-mail address to register one. */
@Injectable({ providedIn: 'root' })
export class RegisterEmailGuard implements CanActivate {
  private readonly store = inject(Store);
  private readonly router = inject(Router);

  /**
   * take(1) decides by the user of this moment and ends the stream; later changes in the store do
   * not reach the navigation.
   */
  canActivate(): Observable<boolean | UrlTree> {
    return this.store.select(selectUser).pipe(
      take(1),
      map((user) => (user && lacksEmail(user) ? this.router.parseUrl('/register-email') : true)),
    );
  }
}
