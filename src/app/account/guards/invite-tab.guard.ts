/*
 * Lets a session into the invite tab unless its account has iafDisabled set to 1.
 */
import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';

/** Some members may not invite others. */
@Injectable({ providedIn: 'root' })
export class InviteTabGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly session = inject(Store).selectSignal(selectCurrentSession);

  canActivate(): boolean | UrlTree {
    const session = this.session();
    // Without a session the answer is no as well. A missing iafDisabled, or 0, lets the member in.
    if (session && session.account.iafDisabled !== 1) return true;
    // Who is on another page stays there.
    return this.router.lastSuccessfulNavigation() ? false : this.router.parseUrl('/tabs/home');
  }
}
