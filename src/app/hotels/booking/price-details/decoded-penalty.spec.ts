/*
 * Checks how a penalty becomes a time, an amount and a currency that can be shown, including
 * unknown zones, missing times and another language.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/ru';
import { Penalty } from '@app/hotels/details/rooms/room.model';
import { decodedPenalty } from './decoded-penalty';

/**
 * Without a zone this is the hotel's own time and stays 11:30 pm. With a Z it is a moment, which
 * Tokyo, nine hours ahead, shows as 8:30 am on the next day.
 */
const night = '2027-06-04T23:30:00';

describe('the cost of a cancellation', () => {
  it.each<[string, Penalty, boolean, string]>([
    ['at the hotel', { fromLocalTime: night, timeZone: 'Asia/Tokyo' }, false, 'Jun 4th 27, 11:30 pm'],
    ['at the hotel of a moment', { from: `${night}Z`, timeZone: 'Asia/Tokyo' }, false, 'Jun 5th 27, 8:30 am'],
    ['in a zone that nobody knows', { to: night, timeZone: 'Nowhere' }, true, 'Jun 4th 27, 11:30 pm'],
    [
      'in such a zone of a moment',
      { to: `${night}Z`, timeZone: 'Nowhere' },
      true,
      dayjs(`${night}Z`).format('MMM [4th] YY, h:mm a'),
    ],
    ['before another', { fromLocalTime: night, toLocalTime: '2027-06-06' }, false, 'Jun 4th 27, 11:30 pm'],
  ])('changes at a time %s', (_case, penalty, isUntil, time) => {
    expect(decodedPenalty(penalty)).toMatchObject({ isUntil, time });
  });

  it('holds from now on where it has no time', () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 5, 1, 9, 5) });
    expect(decodedPenalty({})).toMatchObject({ isUntil: false, time: 'Jun 1st 27, 9:05 am' });
  });

  it("is told in the member's language", () => {
    dayjs.locale('ru');
    expect(decodedPenalty({ to: night }).time).toBe('июнь 4 27, 11:30 вечера');
    // The locale is global to dayjs, so English is set back for the tests that follow.
    dayjs.locale('en');
  });

  // A usdAmount other than 0 keeps the original 90 EUR. Without it the display amount of 98 wins,
  // in USD if no display currency is given. An amount of 0 is kept.
  it.each<[Penalty, number | undefined, string]>([
    [{ amount: 90, currency: 'EUR', usdAmount: 98, displayAmount: 98, displayCurrency: 'USD' }, 90, 'EUR'],
    [{ amount: 90, currency: 'EUR', displayAmount: 98 }, 98, 'USD'],
    [{ amount: 90, currency: 'EUR' }, 90, 'EUR'],
    [{ amount: 0, usdAmount: 0, displayAmount: 0, displayCurrency: 'EUR' }, 0, 'EUR'],
  ])('of %o is %s %s', (penalty, amount, currency) => {
    expect(decodedPenalty(penalty)).toMatchObject({ amount, currency });
  });
});
