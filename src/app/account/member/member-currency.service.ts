import { inject, Injectable, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, defer, map, Observable, of, retry, switchMap, takeUntil, timeout } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectMemberCurrency, selectUser } from '@app/core/store/auth/auth.selectors';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';

/**
 * Half a failure: amounts have come, but not their currency. They serve for prices in dollars, and whoever needs them in
 * another currency hears this first, and asks again.
 */
export const unnamed: FailedResponse = { message: 'The currency of the amounts is not known', error: null };

/** In milliseconds. Then amounts go without its name: no page waits much longer for them. */
const PATIENCE = 8000;

/** Credits and insurance come in the currency that the API has for the member, who may change it on any device. */
@Injectable({ providedIn: 'root' })
export class MemberCurrencyService {
  private readonly store = inject(Store);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly held = this.store.selectSignal(selectMemberCurrency);
  private readonly sessionEnd$ = sessionEnds();

  /** Asks the API for it. A new one counts as if it had been chosen here. Nothing where it can't be told. */
  check(): Observable<string | undefined> {
    return defer(() => {
      const user = untracked(this.user);
      if (!user?.access_token) return of(undefined);
      const before = untracked(this.held);
      // Also where the token has expired meanwhile.
      return this.authenticationService.refreshAccessToken(user).pipe(
        // A phone that changes from Wi-Fi to its own network loses one.
        retry({ count: 2, delay: 1000 }),
        map(({ member: { currency } }) => {
          // Who has chosen another one here since is ahead of this answer.
          if (!currency || untracked(this.held) !== before) return undefined;
          if (currency !== before) this.store.dispatch(AuthApiActions.updateCurrencySuccess({ currency }));
          return currency;
        }),
        catchError(() => of(undefined)),
        takeUntil(this.sessionEnd$),
      );
    });
  }

  /** Gives amounts that come in this currency its name. They have none where nobody can be sure of it. */
  named<Amounts>(amounts$: Observable<Amounts>): Observable<Amounts & { currency?: string }> {
    return defer(() => {
      const before = untracked(this.held);
      return amounts$.pipe(
        // It was theirs if it is the same before and after them.
        switchMap((amounts) =>
          this.check().pipe(
            timeout({ first: PATIENCE, with: () => of(undefined) }),
            map((currency) => ({ ...amounts, currency: currency === before ? currency : undefined })),
          ),
        ),
      );
    });
  }
}
