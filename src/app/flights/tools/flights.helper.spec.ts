import { Account, User } from '@app/core/store/auth/session.model';
import { FlightsHelper } from './flights.helper';

const user = (tools?: string[] | null, account: Account = {}) => ({ member: {}, account, tools }) as User;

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
