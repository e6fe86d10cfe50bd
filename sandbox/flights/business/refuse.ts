import { Refusal } from '../../server/refusal.ts';

/** The app shows the administrator why. */
export function insist(holds: unknown, messageDescription: string): asserts holds {
  if (!holds) throw new Refusal({ error: { messageDescription } });
}
