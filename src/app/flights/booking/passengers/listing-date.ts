import { DayParts } from '../booking-page.model';

/** How the API names the parts of a date on a listing. */
export const textOfDate = (date?: DayParts | null) =>
  date?.year ? `${date.year}-${date.month}-${date.day}` : '';

/** How it takes them: "1980-05-04", a time may follow. */
export function toldDate(text = '') {
  const [year = '', month = '', day = ''] = text.split('T')[0].split('-');
  return { '(3i)': day, '(2i)': month, '(1i)': year };
}
