/*
 * Checks which texts the loader puts together, and which locale dayjs is left with, for a language
 * and an airline. `load` sets up a store and an `HttpClient` whose interceptor answers from
 * `files` instead of the network, logs a member in if there is an airline, and then asks the
 * loader. The addresses that were asked for gather in `asked`, which `load` begins anew.
 */
import { HttpErrorResponse, HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import dayjs from 'dayjs';
import { firstValueFrom, of, throwError } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { AppTranslateLoader } from './app-translate.loader';

/**
 * The keys are what follows `assets/i18n/` in an address. One text breaks off in the middle and
 * one is empty.
 */
const files: Record<string, string> = {
  'en.json': '{"yes":"Yes","fees":{"note":"Fees apply","refund":"No refund"}}',
  'es.json': '{"yes":"Sí","fees":{"note":"Hay tasas"}}',
  'ru.json': '{"yes":"Да"}',
  'OK/en.json': '{"fees":{"note":"","bag":"One bag"}}',
  'SU/en.json': '{"fees":{"note":"In English"}}',
  'SU/es.json': '{"fees":{"note":"En español"}}',
  'SY/en.json': '{"fees":{"no',
  'UA/en.json': '',
};

describe('AppTranslateLoader', () => {
  let asked: string[];

  // The locale of dayjs is global and outlives the `TestBed`, so a Spanish case would colour the
  // next one.
  afterEach(() => dayjs.locale('en'));

  async function load(language: string, airlineCode?: string) {
    asked = [];
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState('auth', authReducers),
        provideHttpClient(
          withInterceptors([
            ({ url }) => {
              asked.push(url);
              try {
                const text = files[url.replace('assets/i18n/', '')];
                // An empty file comes as a null body, as `HttpClient` gives it. A name that is not
                // in `files` yields undefined, which `JSON.parse` refuses, so it ends as a failed
                // request, like the damaged one.
                return of(new HttpResponse({ body: text === '' ? null : JSON.parse(text) }));
              } catch (error) {
                return throwError(() => new HttpErrorResponse({ url, error }));
              }
            },
          ]),
        ),
      ],
    });
    // The member must be there before the loader is asked, because it takes the user once and does
    // not wait for a later login.
    if (airlineCode) {
      const user = { member: {}, account: { airlineCode } };
      TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
    }
    const texts = await firstValueFrom(TestBed.inject(AppTranslateLoader).getTranslation(language));
    return { texts, dates: dayjs.locale() };
  }

  const english = { yes: 'Yes', fees: { note: 'Fees apply', refund: 'No refund' } };

  it.each([
    ['English', 'en', undefined, english, 'en'],
    [
      'another language, English where it lacks a text',
      'es',
      undefined,
      { yes: 'Sí', fees: { note: 'Hay tasas', refund: 'No refund' } },
      'es',
    ],
    ['English for a language without a file', 'fr', undefined, english, 'en'],
    [
      "an airline's words, which may blank a text out",
      'en',
      'OK',
      { yes: 'Yes', fees: { note: '', refund: 'No refund', bag: 'One bag' } },
      'en',
    ],
    [
      "an airline's English words over another language",
      'es',
      'OK',
      { yes: 'Sí', fees: { note: '', refund: 'No refund', bag: 'One bag' } },
      'es',
    ],
    [
      "an airline's words in the same language",
      'es',
      'SU',
      { yes: 'Sí', fees: { note: 'En español', refund: 'No refund' } },
      'es',
    ],
    ['no words of an airline that has none', 'en', 'NV', english, 'en'],
    ['no words from a damaged file', 'en', 'SY', english, 'en'],
    ['no words from an empty file', 'en', 'UA', english, 'en'],
  ])('gives %s', async (_case, language, airline, texts, dates) => {
    expect(await load(language, airline)).toEqual({ texts, dates });
    // A set holds each address once, so a file that was asked for twice would make the two lists
    // differ.
    expect(asked).toEqual([...new Set(asked)]);
  });

  it('writes the days of the week as Russians do', async () => {
    await load('ru');
    // The day is a Monday. `ddd` reads the short names, which the loader replaces for Russian.
    expect(dayjs('2027-06-07').format('ddd')).toBe('пн');
  });
});
