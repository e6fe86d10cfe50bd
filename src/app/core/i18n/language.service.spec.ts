/*
 * Checks which language the service settles on, and what the app shows after wishes that overlap
 * or fail. The real loader gives way to a mock that answers at once with a text naming the
 * language, so `shown` tells whose texts are in use.
 */
import { TestBed } from '@angular/core/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { delay, of, throwError } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { AppTranslateLoader } from './app-translate.loader';
import { LanguageService } from './language.service';

describe('LanguageService', () => {
  // One mock serves all the tests. `beforeEach` sets its usual answer, and a test puts a single
  // different answer before that with `mockReturnValueOnce`.
  const getTranslation = vi.fn();
  const shown = () => TestBed.inject(TranslateService).instant('hello');

  beforeEach(() => {
    getTranslation.mockImplementation((language: string) => of({ hello: `hello in ${language}` }));
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState('auth', authReducers),
        provideTranslateService(),
        { provide: AppTranslateLoader, useValue: { getTranslation } },
      ],
    });
  });

  it.each([
    ['a Spanish member', 'es', 'es'],
    ['a member whose language the app lacks', 'de', 'en'],
    ['a visitor', undefined, 'en'],
  ])('speaks to %s', async (_case, lang, language) => {
    // A visitor is the store as it begins, without any login.
    if (lang) {
      const user = { member: { lang }, account: {} };
      TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
    }
    await TestBed.inject(LanguageService).useMembers();
    expect(shown()).toBe(`hello in ${language}`);
  });

  it('keeps the latest wish, however slow an earlier one was, and keeps its texts after a failure', async () => {
    const service = TestBed.inject(LanguageService);
    getTranslation.mockReturnValueOnce(of({ hello: 'late' }).pipe(delay(10)));
    // The wish for "ru" cuts off the one for "fr", whose promise must still resolve, or
    // `Promise.all` would wait or fail.
    await Promise.all([service.use('fr'), service.use('ru')]);
    // 20 ms is longer than the 10 ms of the slow answer, which would show by now if it had not
    // been dropped.
    await new Promise((waited) => setTimeout(waited, 20));
    expect(shown()).toBe('hello in ru');

    getTranslation.mockReturnValueOnce(throwError(() => new Error('offline')));
    // The error must not reach the caller: a rejected promise would fail the test here.
    await service.use('es');
    expect(shown()).toBe('hello in ru');
  });
});
