import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { isRefusal } from '@app/core/http/failed-response';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';

/**
 * Some members may fly only because an employee invited them. On the flight pages the app asks whether that
 * still holds; who is not invited any more is logged out. `topUrl` is that of the top page.
 */
export function checkValidEligibleTraveler(topUrl: () => string): void {
  const store = inject(Store);
  const session = store.selectSignal(selectCurrentSession);

  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationEnd && topUrl().includes('flights')),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      const { tools, account } = session() ?? {};
      if (tools?.includes('ticketing_invited') && account?.employeeNumber) {
        store.dispatch(AuthApiActions.loadInvitedUser({ employeeNumber: account.employeeNumber }));
      }
    });

  inject(Actions)
    .pipe(
      ofType(AuthApiActions.loadInvitedUserFailure),
      // A lost network, or the login page of a Wi-Fi in place of the answer, says nothing about the invitation.
      filter(({ error }) => isRefusal(error)),
      takeUntilDestroyed(),
    )
    .subscribe(() => store.dispatch(AuthApiActions.logout()));
}
