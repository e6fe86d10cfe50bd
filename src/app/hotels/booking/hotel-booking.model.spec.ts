import { areGuestsComplete } from './hotel-booking.model';

const named = { firstName: 'Ana', lastName: 'Reis', email: '', phone: '', adults: 1, children: [] };
const reachable = { ...named, email: 'ana@example.com', phone: '1|555|1234567' };

it.each([
  ['nobody', [], false],
  ['a first one who can be reached, and another with a name', [reachable, named], true],
  ['a first one without a phone', [{ ...reachable, phone: '' }], false],
  ['a first one without an address', [{ ...reachable, email: '' }], false],
  ['another one without a name', [reachable, { ...named, lastName: '' }], false],
])('guests are complete or not: %s', (_case, guests, expected) => {
  expect(areGuestsComplete(guests)).toBe(expected);
});
