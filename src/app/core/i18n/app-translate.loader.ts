/*
 * Asks for the language's texts and the airline's side by side, and lays the second over the first
 * once both have come. A file that fails or is empty counts as missing, and the next best takes
 * its place; when English, the last resort, fails too, the caller gets the error. On the way the
 * locale of dayjs, which is global, is set to match the texts.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateLoader } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { catchError, forkJoin, map, Observable, of, switchMap, take, tap } from 'rxjs';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { mergeTexts, Texts } from './merge-texts';

const defaultLanguage = 'en';

/** What dayjs needs to write dates in a language; English is built in. */
const dateLocales: Record<string, () => Promise<unknown>> = {
  // Importing a locale registers it with dayjs, which ignores a switch to a name that it does not
  // know.
  es: () => import('dayjs/locale/es'),
  fr: () => import('dayjs/locale/fr'),
  ru: async () => {
    const { default: russian } = await import('dayjs/locale/ru');
    // "пн". Nobody writes the library's "пнд".
    russian.weekdaysShort = russian.weekdaysMin;
  },
};

/**
 * Makes a language's table of texts: the language's own file, English where that lacks a text, and on top
 * the words of the member's airline, where it has some.
 */
@Injectable({ providedIn: 'root' })
export class AppTranslateLoader implements TranslateLoader {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);

  getTranslation(language: string): Observable<Texts> {
    return forkJoin([this.languageTexts(language), this.airlineTexts(language)]).pipe(
      map(([texts, ofAirline]) => mergeTexts(texts, ofAirline)),
    );
  }

  private languageTexts(language: string): Observable<Texts> {
    const english = this.file(defaultLanguage);
    // Under English lies nothing. Under another language a failed English file must become an
    // empty table, or `forkJoin` would fail and the language's own texts would be lost with it.
    const missing = language === defaultLanguage ? of({}) : english.pipe(catchError(() => of({})));

    // The locale is awaited here, so that it is registered before `dayjs.locale` names it. If it
    // or the language's file fails, both texts and dates fall back to English.
    return forkJoin([this.file(language), missing, dateLocales[language]?.() ?? of(null)]).pipe(
      tap(() => dayjs.locale(language)),
      map(([texts, inEnglish]) => mergeTexts(inEnglish, texts)),
      catchError(() => english.pipe(tap(() => dayjs.locale(defaultLanguage)))),
    );
  }

  private airlineTexts(language: string): Observable<Texts> {
    // `forkJoin` waits for its sources to complete, and a store's stream does not by itself: hence
    // `take(1)`.
    return this.store.select(selectUser).pipe(
      take(1),
      switchMap((user) => {
        const airline = user?.account?.airlineCode;
        if (!airline) return of({});
        // Encoded, a code stays one step of the path: "A/B" becomes "A%2FB". Nothing is requested
        // until someone subscribes.
        const inEnglish = this.file(`${encodeURIComponent(airline)}/${defaultLanguage}`);
        const texts =
          language === defaultLanguage
            ? inEnglish
            : this.file(`${encodeURIComponent(airline)}/${language}`).pipe(catchError(() => inEnglish));
        return texts.pipe(catchError(() => of({})));
      }),
    );
  }

  /**
   * An empty file gives null without an error. Throwing here sends it down the same `catchError`
   * paths as a missing one.
   */
  private file(name: string): Observable<Texts> {
    return this.http.get<Texts | null>(`assets/i18n/${name}.json`).pipe(
      map((texts) => {
        if (!texts) throw new Error(`assets/i18n/${name}.json is empty`);
        return texts;
      }),
    );
  }
}
