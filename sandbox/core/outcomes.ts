/**
 * What becomes of a booking, by the names of these outcomes in a field of it. Each try for the same thing has the next
 * of the names: "Pricechange Badcard".
 */
export class Outcomes<Outcome> {
  private readonly byName: Record<string, Outcome>;
  private readonly tries = new Map<string, number>();

  constructor(byName: Record<string, Outcome>) {
    this.byName = byName;
  }

  next(thing: string, words: string): Outcome | undefined {
    const names = words.split(' ').filter((name) => Object.hasOwn(this.byName, name));
    const key = `${thing} ${words}`;
    const tries = this.tries.get(key) ?? 0;
    this.tries.set(key, tries + 1);
    return this.byName[names[tries]];
  }
}
