/*
 * Keeps a list of watched things per member, in memory, and replaces it whole on each change, so
 * an array that `of` gave out earlier stays as it was. Removing goes through `find`, which refuses
 * an id that is not on this member's list.
 */
import type { Member } from '../account/member.ts';
import { Refusal } from '../server/refusal.ts';

export type Watcher<Watched> = Watched & { readonly id: number };

/** What each member follows, the oldest first. */
export class Watchers<Watched> {
  private readonly watchers = new Map<Member, readonly Watcher<Watched>[]>();
  private lastId = 0;

  of(member: Member): readonly Watcher<Watched>[] {
    return this.watchers.get(member) ?? [];
  }

  find(member: Member, id: number): Watcher<Watched> {
    const watcher = this.of(member).find((watcher) => watcher.id === id);
    if (!watcher) {
      throw new Refusal({ error_code: 'NotFound', error_description: 'You do not watch this.' }, 404);
    }
    return watcher;
  }

  add(member: Member, ...watched: Watched[]): void {
    // All members share the count, and a removed id is not given out again.
    const added = watched.map((one) => ({ ...one, id: ++this.lastId }));
    this.watchers.set(member, [...this.of(member), ...added]);
  }

  remove(member: Member, id: number): void {
    const removed = this.find(member, id);
    this.watchers.set(
      member,
      this.of(member).filter((watcher) => watcher !== removed),
    );
  }
}
