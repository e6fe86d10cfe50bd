import { PastInvite } from './invite-friend.service';

export interface PlacedInvite extends PastInvite {
  place: number;
}

const looksOf = (invites: readonly PastInvite[]) =>
  invites.map(({ alias, description, email, status, amount }) =>
    JSON.stringify([alias, description, email, status, amount]),
  );

/**
 * An invitation has no id, and another one may look the same, so its place in the list stands for one. Newer ones move
 * the list on: then a page begins with those that ended the page before, and these keep their places.
 */
export function invitesInPlace(
  page: readonly PastInvite[],
  pageBefore: readonly PlacedInvite[] = [],
): PlacedInvite[] {
  const next = (pageBefore.at(-1)?.place ?? 0) + 1;
  const first = next - countRepeated(looksOf(pageBefore), looksOf(page));
  return page.map((invite, index) => ({ ...invite, place: first + index }));
}

function countRepeated(before: string[], now: string[]): number {
  const last = before.at(-1);
  const count = now.findIndex((look) => look === last) + 1;
  // Where several look like the last one, nobody can tell. Better one shows twice than that one is missing.
  const isSure = [...before, ...now].filter((look) => look === last).length === 2;
  return isSure && before.slice(-count).join() === now.slice(0, count).join() ? count : 0;
}
