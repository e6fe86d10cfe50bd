import { inject, Injectable } from '@angular/core';
import {
  InterpolateFunction,
  InterpolationContext,
  TranslateDefaultParser,
  TranslateStore,
} from '@ngx-translate/core';
import { keepFormats } from './keep-formats';

const rulesOf = keepFormats(
  (language: string) => new Intl.PluralRules(language, { maximumFractionDigits: 1 }),
);

/**
 * Lets a word agree with its number: `{{ rooms }} {{ 'rooms' | translate: { count: rooms } }}`. A language has the forms
 * beside the text, under the names of `Intl.PluralRules`: "rooms_one", "rooms_few". Where it has none for a number, the
 * text itself stands.
 */
@Injectable()
export class CountedTextParser extends TranslateDefaultParser {
  private readonly texts = inject(TranslateStore);

  override interpolate(
    text: InterpolateFunction | string,
    values?: Record<string, unknown>,
    { key, lang }: InterpolationContext = {},
  ): string | undefined {
    const count = values?.['count'];
    const form =
      count !== undefined && lang
        ? this.texts.getTranslationValue(lang, `${key}_${rulesOf(lang).select(Number(count))}`)
        : undefined;
    return super.interpolate(typeof form === 'string' ? form : text, values);
  }
}
