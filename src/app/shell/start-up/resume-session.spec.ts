/*
 * Runs `resumeSession` with a held date of the last password change and another from the API, and
 * checks whether the store hears of a new one. The services are stubs, and the user request
 * answers at once, so the actions can be read right after the call.
 */
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Action, provideStore, ScannedActionsSubject } from '@ngrx/store';
import { of } from 'rxjs';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { resumeSession } from './resume-session';

// Dates count as equal within the same second: 12:00 at +02:00 is 10:00 UTC, and the 400 ms are
// cut off. Without a held date any answer is news; without one from the API nothing is.
it.each([
  ['2026-03-01T10:00:00.000Z', '2026-03-01T12:00:00+02:00', false],
  [new Date('2026-03-01T10:00:00.400Z'), '2026-03-01T10:00:00Z', false],
  ['2026-03-01T10:00:00Z', '2026-03-01T10:00:01Z', true],
  [undefined, '2026-03-01T10:00:00Z', true],
  ['2026-03-01T10:00:00Z', undefined, false],
])('a password changed at %s, by the API at %s, is news: %s', (password_updated_at, changed, isNews) => {
  TestBed.configureTestingModule({
    providers: [
      provideStore(),
      Actions,
      {
        provide: AuthenticationService,
        useValue: { currentUser: () => of({ password_updated_at: changed }) },
      },
      { provide: AnalyticsService, useValue: { introduce: async () => undefined } },
      { provide: SmartlookHelper, useValue: { startSmartlook: async () => undefined } },
    ],
  });
  const actions: Action[] = [];
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  TestBed.runInInjectionContext(() => resumeSession({ member: { password_updated_at }, account: {} }));
  // Other loads are dispatched too, so only this type is compared.
  expect(actions.filter(({ type }) => type === AuthApiActions.updateLastChangePasswordDate.type)).toEqual(
    isNews
      ? [AuthApiActions.updateLastChangePasswordDate({ newLastPasswordChangeDate: new Date(changed!) })]
      : [],
  );
});
