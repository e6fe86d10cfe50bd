/*
 * Checks the flight helper's rules on plain data: who gets to see flights, how durations are
 * written, and how a further page is merged into a list of reservations.
 */
import { Account, User } from '@app/core/store/auth/session.model';
import { FlightsHelper } from './flights.helper';

const user = (tools?: string[] | null, account: Account = {}) => ({ member: {}, account, tools }) as User;

// Neither an employment status nor having some tool is enough by itself: 'T' is refused despite
// ticketing, and 'A' is refused with company business tools alone.
it.each<[string, User | undefined, boolean]>([
  ['nobody', undefined, false],
  ['somebody without tools', user(undefined, { employmentType: 'A' }), false],
  ['somebody whose tools the API leaves empty', user(null, { employmentType: 'A' }), false],
  ['whoever may list', user(['listing']), true],
  ['an active employee', user(['ticketing'], { employmentType: 'A' }), true],
  ['a retired one', user(['research'], { employmentType: 'R' }), true],
  ['somebody who has left', user(['ticketing'], { employmentType: 'T' }), false],
  ['an invited friend', user(['ticketing_invited'], { airlineCode: '100' }), true],
  ['a friend without tools', user([], { airlineCode: '100' }), false],
  ['an employee on company business alone', user(['cobus', 'cobus_admin'], { employmentType: 'A' }), false],
])('tells whether flights are for %s', (_, member, expected) => {
  expect(FlightsHelper.canViewFlights(member)).toBe(expected);
});

// Hours don't roll over into days, so 1440 minutes are 24h, and single-digit minutes get no
// leading zero.
it.each([
  [0, '0h 0m'],
  [135, '2h 15m'],
  [1440, '24h 0m'],
])('reads %d minutes as %s', (minutes, text) => {
  expect(new FlightsHelper().parseMinutes(minutes)).toBe(text);
});

// A plain number, even as text, counts as minutes: 95 is 1h 35m. A clock text is split instead, so
// '2:05' keeps its zero and a trailing '.00' is dropped.
it.each([
  [95, '1h 35m'],
  ['95', '1h 35m'],
  ['2:05', '2h 05m'],
  ['12:35.00', '12h 35m'],
])('reads %j of the API as %s', (time, text) => {
  expect(new FlightsHelper().travelTime(time)).toBe(text);
});

describe('a further page of flights', () => {
  const group = (type: string, reservations: string[], extra_info: object) => ({
    type,
    reservations,
    extra_info,
  });
  // Both tests share this list, so a merge that changed it in place would carry over into the next
  // one.
  const list = { pending: true, reservations: [group('ticketing', ['A'], { total: 2, page: 1 })] };
  // The type is the one that was asked for; the page holds the groups that came back.
  const add = (type: string | undefined, ...page: ReturnType<typeof group>[]) =>
    new FlightsHelper().getNewFlightsState(list, type, page).reservations;

  it('goes behind those of its type, and tells the newer facts', () => {
    // The total of 2 survives because the new page doesn't mention it, while page goes from 1 to
    // 2.
    expect(add('ticketing', group('ticketing', ['B'], { page: 2 }))).toEqual([
      group('ticketing', ['A', 'B'], { total: 2, page: 2 }),
    ]);
  });

  it('brings a type that was not there, and nothing that was not asked for', () => {
    const listing = group('listing', ['C'], {});
    expect(add('listing', listing)).toEqual([...list.reservations, listing]);
    // Nothing is added when no type was asked for, or when the group that came is of another type.
    expect([add(undefined, listing), add('ticketing', listing)]).toEqual([
      list.reservations,
      list.reservations,
    ]);
  });
});
