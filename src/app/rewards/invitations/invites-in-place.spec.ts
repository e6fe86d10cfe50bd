/*
 * Checks which places a second page of invitations gets after a first one, with and without
 * overlap.
 */
import { invitesInPlace } from './invites-in-place';

/** One letter for each invitation. */
const invitesOf = (letters: string) =>
  [...letters].map((alias) => ({ alias, status: 'pending' as const, amount: 0 }));

// In "bcd" after "abc" the last "c" comes second, so two repeat and the page begins at 4 - 2 = 2.
// Without a sure overlap it begins at 4.
it.each([
  ['follow each other', 'abc', 'def', [4, 5, 6]],
  ['were moved on by newer ones', 'abc', 'bcd', [2, 3, 4]],
  ['have all come before', 'abc', 'abc', [1, 2, 3]],
  ['have some that look alike', 'abc', 'dab', [4, 5, 6]],
  ['begin with one like the last, after another', 'abc', 'dcb', [4, 5, 6]],
  ['all look alike', 'aaa', 'aaa', [4, 5, 6]],
  ['are the only ones', '', 'ab', [1, 2]],
])('invitations of a page keep their places where two pages %s', (_, before, now, places) => {
  const page = invitesInPlace(invitesOf(now), invitesInPlace(invitesOf(before)));
  expect(page.map(({ place }) => place)).toEqual(places);
});
