/*
 * Checks to which of the two addresses the guard sends a member. The state takes the way of the
 * store: a login brings the airline's code, a loaded configuration the list of airlines, and only
 * then is the guard asked. Its answer is a `UrlTree`, compared here as text.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CarSearchRedirectGuard } from './car-search-redirect.guard';

describe('CarSearchRedirectGuard', () => {
  // The member's code may be in any case, the list may not: "bw" is found in "BW", but "BW" isn't
  // found in "bw". "ALL" counts only as the whole list, so "NV ALL" is no more than two codes.
  it.each<[airline: string | undefined, airlines: string | undefined, page: string]>([
    ['bw', 'BW', 'external'],
    ['BW', 'NV BW', 'external'],
    ['BW', 'ALL', 'external'],
    [undefined, 'ALL', 'external'],
    ['BW', 'bw', 'internal'],
    ['BW', 'NV ALL', 'internal'],
    ['BW', '', 'internal'],
    [undefined, '', 'internal'],
    ['BW', undefined, 'internal'],
  ])('leads members of %s, where "%s" have the widget, to the %s search', (airlineCode, airlines, page) => {
    TestBed.configureTestingModule({ providers: provideTestPage() });
    const store = TestBed.inject(Store);
    store.dispatch(AuthApiActions.loginSuccess({ user: { member: {}, account: { airlineCode } } as User }));
    if (airlines !== undefined)
      store.dispatch(
        AppConfigActions.getAppConfigSuccess({ config: { meili_available_airlines: airlines } }),
      );
    expect(`${TestBed.inject(CarSearchRedirectGuard).canActivate()}`).toBe(`/cars/${page}`);
  });
});
