import { filled } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';

/** The app has words for these codes. They come with success: with a failure it reads none. */
export const refusalOf = (code: string) => new Refusal({ error: code }, 200);

export function insist(holds: unknown, code: string): asserts holds {
  if (!holds) throw refusalOf(code);
}

/** None of these fields is empty. */
export const insistOnAll = (source: Record<string, unknown>, names: readonly string[], code: string) =>
  insist(
    names.every((name) => filled(source[name])),
    code,
  );
