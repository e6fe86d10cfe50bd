import type { Member } from '../account/member.ts';

/** What each member did last, the newest first. */
export class RecentList<Entry> {
  private readonly keyOf: (entry: Entry) => unknown;
  private readonly entries = new Map<Member, readonly (Entry & { id: number })[]>();
  private lastId = 0;

  /** Of two entries with the same key the newer one is kept. */
  constructor(keyOf: (entry: Entry) => unknown) {
    this.keyOf = keyOf;
  }

  of(member: Member): readonly (Entry & { id: number })[] {
    return this.entries.get(member) ?? [];
  }

  remember(member: Member, entry: Entry): void {
    this.forget(member, this.keyOf(entry));
    this.entries.set(member, [{ ...entry, id: ++this.lastId }, ...this.of(member)]);
  }

  forget(member: Member, key: unknown): void {
    const others = this.of(member).filter((entry) => this.keyOf(entry) !== key);
    this.entries.set(member, others);
  }
}
