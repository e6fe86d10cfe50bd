/*
 * Runs the parser inside a real `TranslateService`, to check that a word takes the form that fits
 * its count and that the count is still put into the text.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateParser, TranslateService } from '@ngx-translate/core';
import { CountedTextParser } from './counted-text.parser';

describe('CountedTextParser', () => {
  // English has no forms at all, and Russian lacks "nights_many", so 5 and 11 must fall back to
  // "nights" itself.
  const languages = {
    en: { nights: 'Nights', hotels: '{{count}} Hotels' },
    fr: { nights: 'nuits', nights_one: 'nuit', hotels: '{{count}} hôtels', hotels_one: '{{count}} hôtel' },
    ru: {
      nights: 'ночей',
      nights_one: 'ночь',
      nights_few: 'ночи',
      nights_other: 'ночи',
      hotels: 'Отелей: {{count}}',
    },
  };

  // A count may come as a text, or be missing, which leaves the text as it is. 1.02 is rounded to
  // one decimal and so counts as 1, while 1.5 keeps its fraction and takes "nights_other".
  it.each([
    ['en', [0, 'Nights'], [1, 'Nights'], [2, 'Nights']],
    ['fr', [0, 'nuit'], [1, 'nuit'], ['1', 'nuit'], [2, 'nuits'], [undefined, 'nuits']],
    [
      'ru',
      [1, 'ночь'],
      [3, 'ночи'],
      [5, 'ночей'],
      [11, 'ночей'],
      [21, 'ночь'],
      [1.5, 'ночи'],
      [1.02, 'ночь'],
    ],
  ] as const)('lets words agree in "%s"', (language, ...cases) => {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ parser: { provide: TranslateParser, useClass: CountedTextParser } }),
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation(language, languages[language]);
    translate.use(language);

    for (const [count, word] of cases) expect(translate.instant('nights', { count })).toBe(word);
    expect(translate.instant('hotels', { count: 1 })).toBe(
      { en: '1 Hotels', fr: '1 hôtel', ru: 'Отелей: 1' }[language],
    );
  });
});
