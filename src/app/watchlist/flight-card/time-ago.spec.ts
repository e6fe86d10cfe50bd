/*
 * Checks the wording of an age in four languages, and its cap. `now` is taken once, so the ages
 * don't drift while the tests run. The imports register the languages that `dayjs.locale` switches
 * to.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/es';
import 'dayjs/locale/fr';
import 'dayjs/locale/ru';
import { timeAgo } from './time-ago';

describe('the time since a check', () => {
  const now = Date.now();
  const minutes = (count: number) => timeAgo(new Date(now - count * 60_000).toISOString(), now);

  // The locale is global to dayjs and would leak into the next test.
  afterEach(() => dayjs.locale('en'));

  it.each([
    ['en', 'a minute ago', '3 minutes ago', '2 hours ago', '2 days ago'],
    ['es', 'hace un minuto', 'hace 3 minutos', 'hace 2 horas', 'hace 2 días'],
    ['fr', 'il y a une minute', 'il y a 3 minutes', 'il y a 2 heures', 'il y a 2 jours'],
    ['ru', 'минуту назад', '3 минуты назад', '2 часа назад', '2 дня назад'],
  ])('is told in the language "%s"', (language, ...told) => {
    dayjs.locale(language);
    expect([1, 3, 120, 2880].map(minutes)).toEqual(told);
  });

  it('is never still to come', () => {
    expect(minutes(-5)).toBe('a few seconds ago');
  });
});
