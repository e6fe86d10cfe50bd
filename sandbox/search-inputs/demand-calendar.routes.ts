import dayjs from 'dayjs';
import { day } from '../core/days.ts';
import type { Routes } from '../feature.ts';
import { fields, text } from '../server/fields.ts';

/** Weekends are dear everywhere. In between, demand comes and goes in waves that differ from place to place. */
function demand(date: string, latitude: number, longitude: number): 'Low' | 'Medium' | 'High' {
  if ([0, 6].includes(dayjs(date).day())) return 'High';
  const wave = Math.sin(Date.parse(date) / 86_400_000 / 5 + latitude + longitude);
  return wave > 0.8 ? 'High' : wave > -0.2 ? 'Medium' : 'Low';
}

export const demandCalendar: Routes = (api) => {
  api.get('/api/pricing-insights/demand-calendar', (request) => {
    const { lat, lng } = fields(request.query, { lat: text, lng: text });
    return Array.from({ length: 366 }, (_, index) => {
      const check_in = day(index);
      return { check_in, demand: demand(check_in, Number(lat), Number(lng)) };
    });
  });
};
