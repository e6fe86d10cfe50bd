/*
 * Checks which text a failure ends up with: a lost network or session comes before the API's own
 * words, and whatever is not a text is dropped. A real translation service with a few English
 * texts supplies the wording.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { ApiError } from '@app/core/http/failed-response';
import { MessageErrorHandler } from './message-error.handler';

const unreached = 'No way to the API';

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
  const texts = {
    network_connection_api_failure: unreached,
    or: 'or',
    errors: { full: 'The flight is full.' },
  };
  TestBed.inject(TranslateService).setTranslation('en', texts);
});

// Each row holds the title, the API's message, the failure and the expected text. In the third row
// all three reasons compete and the network wins; in the last one status 0 alone stands for no
// answer.
it.each<[string, unknown, ApiError | null, string | undefined]>([
  ['what the API says', 'No seats', {}, 'No seats'],
  ['nothing that is no text', { code: 7 }, null, undefined],
  [
    'first that there is no network',
    'No seats',
    { internet_error: 'Offline', session_invalid: 'Over' },
    'Offline',
  ],
  ['first that the session is over', 'No seats', { session_invalid: 'Over' }, 'Over'],
  ['that nothing has answered', undefined, { status: 0, error: null }, unreached],
])('tells %s', (_, message, failure, expected) => {
  expect(TestBed.inject(MessageErrorHandler).handleErrorMessage(message, failure)).toBe(expected);
});

// A missing translation comes back as its own key. 'or' does so too, although it has a text, and
// must still count as known.
it.each([
  ['errors.full', 'The flight is full.'],
  ['or', 'or'],
  ['errors.unheard_of', undefined],
])('knows whether there is a text for "%s"', (key, expected) => {
  expect(TestBed.inject(MessageErrorHandler).handleTranslation(key, null)).toBe(expected);
});
