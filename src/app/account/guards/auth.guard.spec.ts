/*
 * Runs `AuthGuard` in a real router and store, with only the dialogue service faked. `open` logs a
 * member in if one is given, visits a first page, then the address under test, and returns the
 * final URL with the number of login dialogues asked for.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { User } from '@app/core/store/auth/session.model';
import { AuthGuard } from './auth.guard';

describe('AuthGuard', () => {
  async function open(url: string, member?: User['member'], firstPage = '/login') {
    const ask = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState('auth', authReducers),
        provideRouter([
          { path: '', children: [] },
          { path: 'login', children: [] },
          { path: 'hotels', children: [], canActivate: [AuthGuard] },
        ]),
        { provide: DialogueService, useValue: { open: ask } },
      ],
    });
    if (member) {
      TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: { member, account: {} } }));
    }
    const harness = await RouterTestingHarness.create(firstPage);
    await harness.navigateByUrl(url);
    return { url: TestBed.inject(Router).url, asked: ask.mock.calls.length };
  }

  // The first navigation has no earlier page to stay on, so despite its token it is sent to "/"
  // with a dialogue. The second finds "/" beneath it and is just refused, which keeps the count at
  // 1.
  it('leaves nobody without a page', async () => {
    expect(await open('/hotels?jwt=abc', undefined, '/hotels?jwt=abc')).toEqual({ url: '/', asked: 1 });
  });

  // All rows start from "/login". A token leaves the visitor there unasked, whereas an empty `jwt`
  // counts as none.
  it.each([
    ['a member', '/hotels', { member_id: 7 }, { url: '/hotels', asked: 0 }],
    ['a visitor', '/hotels', undefined, { url: '/', asked: 1 }],
    ['a session without member id', '/hotels', {}, { url: '/', asked: 1 }],
    ['a visitor with a login token', '/hotels?jwt=abc', undefined, { url: '/login', asked: 0 }],
    ['a visitor with an empty login token', '/hotels?jwt=', undefined, { url: '/', asked: 1 }],
  ])('meets %s', async (_case, url, member, expected) => {
    expect(await open(url, member)).toEqual(expected);
  });
});
