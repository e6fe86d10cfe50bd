type Fields = Record<string, unknown>;

function isRecord(value: unknown): value is Fields {
  return !!value && Object.getPrototypeOf(value) === Object.prototype;
}

const dateTime = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d+)?(Z|[+-]\d\d:?\d\d)?$/;

/** Texts that are a date and time become dates. Several times faster than a reviver of `JSON.parse`. */
function reviveDates(value: unknown): unknown {
  if (typeof value === 'string' && value[10] === 'T' && dateTime.test(value)) {
    const date = new Date(value);
    return isNaN(date.getTime()) ? value : date;
  }
  if (value && typeof value === 'object') {
    const fields = value as Fields;
    for (const key of Object.keys(fields)) {
      fields[key] = reviveDates(fields[key]);
    }
  }
  return value;
}

/** A feature's state from its stored text. A damaged text counts as none. */
export function parseCopy(text: string | null): Fields | undefined {
  try {
    const copy = reviveDates(JSON.parse(text ?? ''));
    return isRecord(copy) ? copy : undefined;
  } catch {
    return undefined;
  }
}

/** What was under way when the last run ended is over, with nothing left that could end it. */
const underWay = /^(pending|loading)|(Pending|Loading)$|^isMfaModalActive$/;

/**
 * Lays a stored copy over the initial state: records key by key, lists and everything else as a whole.
 * Where the initial state has a record or a list, only a record or a list can take its place.
 */
export function restore(initial: unknown, stored: unknown): unknown {
  if (Array.isArray(initial)) return Array.isArray(stored) ? stored : initial;
  if (!isRecord(initial)) return stored;
  if (!isRecord(stored)) return initial;
  const restored = { ...initial };
  for (const [key, value] of Object.entries(stored)) {
    restored[key] = value === true && underWay.test(key) ? false : restore(initial[key], value);
  }
  return restored;
}

const texts = new WeakMap<object, string>();

/**
 * The same text as from `JSON.stringify`. The large lists of a feature stand two levels down and hardly ever
 * change: their texts are kept, so that writing a feature costs no more than what is new in it.
 */
export function toText(value: unknown, levels = 2): string | undefined {
  if (levels && isRecord(value)) {
    const fields = Object.entries(value).map(([key, field]) => [key, toText(field, levels - 1)]);
    const held = fields.filter(([, text]) => text !== undefined);
    return `{${held.map(([key, text]) => `${JSON.stringify(key)}:${text}`).join()}}`;
  }
  if (!value || typeof value !== 'object') return JSON.stringify(value);
  const text = texts.get(value) ?? JSON.stringify(value);
  texts.set(value, text);
  return text;
}
