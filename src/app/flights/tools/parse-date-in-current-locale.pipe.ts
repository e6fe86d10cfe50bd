import { Pipe, PipeTransform } from '@angular/core';
import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import utc from 'dayjs/plugin/utc';
import { inOwnOrder } from '@app/core/dates/date-format.pipe';

dayjs.extend(customParseFormat);
dayjs.extend(utc);

/** The library can write days of the week, but not read them. */
const withoutWeekday = (text: string) => text.replace(/^\p{L}{3,},? /u, '');

/** What the API has written in English, as if at Greenwich: clocks at home may skip the hour at which a flight leaves. */
export const readEnglishDate = (text: string, format: string) =>
  dayjs(`${withoutWeekday(text)} Z`, `${withoutWeekday(format)} Z`, 'en').utc();

/**
 * Dates that the API writes in English, in the language of the member:
 * `{{ 'Tue, 05 Mar 24' | parseDateInCurrentLocale: 'ddd, DD MMM YY' : 'ddd, MMM DD' }}`. Nothing for what is no date.
 */
@Pipe({ name: 'parseDateInCurrentLocale' })
export class ParseDateInCurrentLocalePipe implements PipeTransform {
  transform(value: string | null | undefined, inputFormat: string, outputFormat: string): string {
    const date = readEnglishDate(value ?? '', inputFormat);
    return date.isValid() ? date.locale(dayjs.locale()).format(inOwnOrder(outputFormat)) : '';
  }
}
