import { DayParts } from '../booking-page.model';

/** Of "1980-05-04", a time may follow. */
export function partsOf(date = ''): DayParts {
  const [year = '', month = '', day = ''] = date.split('T')[0].split('-');
  return { year, month, day };
}

/** "1980-05-04", or an empty text. */
export const dateOf = (parts?: DayParts | null) =>
  parts?.year ? `${parts.year}-${parts.month}-${parts.day}` : '';

/** As a listing names the parts when it is sent. */
export function listingDate(date?: string) {
  const { year, month, day } = partsOf(date);
  return { '(3i)': day, '(2i)': month, '(1i)': year };
}
