/*
 * Tests both halves of `checkValidEligibleTraveler`: when it asks about the invitation, and which
 * failed answers end the session. The reducers and the router are real, but no effects are
 * provided, so a `loadInvitedUser` or `logout` among the recorded actions comes from the function
 * itself.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Action, provideState, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { checkValidEligibleTraveler } from './check-valid-eligible-traveler';

describe('checkValidEligibleTraveler', () => {
  let actions: Action[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState('auth', authReducers),
        provideRouter([{ path: '**', children: [] }]),
      ],
    });
    const router = TestBed.inject(Router);
    // The URL is handed over as a function because it is read anew at each navigation.
    TestBed.runInInjectionContext(() => checkValidEligibleTraveler(() => router.url));
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  it('asks on the flight pages, for who is logged in by then', async () => {
    const open = (url: string) => TestBed.inject(Router).navigateByUrl(url);
    const logIn = (employeeNumber: string, ...tools: string[]) =>
      TestBed.inject(Store).dispatch(
        AuthApiActions.loginSuccess({ user: { member: {}, account: { employeeNumber }, tools } }),
      );
    // Three logins, one question. Member 1 is invited but opens '/hotels', member 2 opens
    // '/flights' without the invited tool, and member 3 meets both conditions on
    // '/flights/results'.
    logIn('1', 'ticketing_invited');
    await open('/hotels');
    logIn('2', 'ticketing');
    await open('/flights');
    logIn('3', 'ticketing_invited');
    await open('/flights/results');
    // The logins are recorded too, so the list is narrowed to one type before it is compared.
    expect(actions.filter(({ type }) => type === AuthApiActions.loadInvitedUser.type)).toEqual([
      AuthApiActions.loadInvitedUser({ employeeNumber: '3' }),
    ]);
  });

  // The status alone does not decide: of the two answers with 500, the one with `internet_error`
  // in its body keeps the session.
  it.each<[string, FailedResponse, boolean]>([
    ['refusal', { status: 422, error: {} }, true],
    ['fault of the API', { status: 500, error: null }, true],
    ['unreachable API', { status: 0, error: null }, false],
    ['gateway that has waited in vain', { status: 504, error: '504 Gateway Time-out' }, false],
    ['login page of a Wi-Fi', { status: 200, error: null }, false],
    ['phone without network', { status: 500, error: { internet_error: 'No network' } }, false],
  ])('a %s: %j', (_, error, logsOut) => {
    // The dispatch runs through the listener synchronously, so the result can be checked without
    // waiting.
    TestBed.inject(Store).dispatch(AuthApiActions.loadInvitedUserFailure({ error }));
    expect(actions.some(({ type }) => type === AuthApiActions.logout.type)).toBe(logsOut);
  });
});
