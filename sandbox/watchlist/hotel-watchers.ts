/*
 * Keeps for each member a list of hotel stays, numbered by one count across all members.
 */
import type { Member } from '../account/member.ts';
import type { Hotel } from '../hotels/hotel.ts';
import type { Stay } from '../hotels/rates.ts';
import { Refusal } from '../server/refusal.ts';

/** A stay whose price a member follows. */
export interface HotelWatcher extends Stay {
  id: number;
  hotel: Hotel;
}

export class HotelWatchers {
  private readonly watchers = new Map<Member, readonly HotelWatcher[]>();
  private lastId = 0;

  of(member: Member): readonly HotelWatcher[] {
    return this.watchers.get(member) ?? [];
  }

  add(member: Member, stay: Omit<HotelWatcher, 'id'>): void {
    // A new array replaces the old one, so a list handed out earlier does not change.
    this.watchers.set(member, [...this.of(member), { id: ++this.lastId, ...stay }]);
  }

  remove(member: Member, id: number): void {
    const others = this.of(member).filter((watcher) => watcher.id !== id);
    // Equal lengths mean that nothing was filtered out: the id is unknown or another member's.
    if (others.length === this.of(member).length) {
      throw new Refusal({ error_code: 'NotFound', error_description: 'Nobody watches this.' }, 404);
    }
    this.watchers.set(member, others);
  }
}
