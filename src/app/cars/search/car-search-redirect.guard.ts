/*
 * Answers each navigation with a redirect: `canActivate` returns a `UrlTree` and never `true`, so
 * the guarded address is only a fork. Both signals are read anew at each call.
 */
import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectAccountAirlineCode } from '@app/core/store/auth/auth.selectors';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';

/** Leads members of some airlines to the widget of a partner, all others to the app's own search. */
@Injectable({ providedIn: 'root' })
export class CarSearchRedirectGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly airline = this.store.selectSignal(selectAccountAirlineCode);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);

  canActivate(): UrlTree {
    const airlines = this.appConfig()?.['meili_available_airlines'] ?? '';
    const own = this.airline().toUpperCase();
    // Codes are compared whole: "NV BW" becomes ["NV", "BW"]. Without `!!own`, a member without a
    // code would match an empty list, as splitting '' gives [''].
    const hasWidget = airlines === 'ALL' || (!!own && airlines.split(' ').includes(own));
    return this.router.createUrlTree(['/cars', hasWidget ? 'external' : 'internal']);
  }
}
