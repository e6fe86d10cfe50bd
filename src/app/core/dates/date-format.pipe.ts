import { Pipe, PipeTransform } from '@angular/core';
import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import utc from 'dayjs/plugin/utc';

dayjs.extend(advancedFormat);
dayjs.extend(utc);

/** English names the month first. Where the day comes first, "июнь 08" would be the June of a year. */
export const inOwnOrder = (format: string) =>
  dayjs.locale() === 'en' ? format : format.replace(/(MMMM?) D[Do]?,?/, 'D $1');

/** `{{ '2019-03-05' | dateFormat: 'ddd, MMM DD' }}`: "Tue, Mar 05". What is no date stays as it is. */
@Pipe({ name: 'dateFormat' })
export class DateFormatPipe implements PipeTransform {
  transform(value: string | null | undefined, format: string, zone?: string): string | null | undefined {
    const date = zone === 'utc' ? dayjs.utc(value) : dayjs(value);
    return value && date.isValid() ? date.format(inOwnOrder(format)) : value;
  }
}
