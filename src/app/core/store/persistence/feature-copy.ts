type Fields = Record<string, unknown>;

function isRecord(value: unknown): value is Fields {
  return !!value && Object.getPrototypeOf(value) === Object.prototype;
}

const dateTime = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(\.\d+)?(Z|[+-]\d\d:?\d\d)?$/;

/** Texts that are a date and time become dates. Several times faster than a reviver of `JSON.parse`. */
function reviveDates(fields: Fields): void {
  for (const key of Object.keys(fields)) {
    const value = fields[key];
    if (typeof value === 'string') {
      if (value[10] !== 'T' || !dateTime.test(value)) continue;
      const date = new Date(value);
      if (!isNaN(date.getTime())) fields[key] = date;
    } else if (value && typeof value === 'object') {
      reviveDates(value as Fields);
    }
  }
}

/** A feature's state from its stored text. A damaged text counts as none. */
export function parseCopy(text: string | null): Fields | undefined {
  try {
    const copy: unknown = JSON.parse(text ?? '');
    if (!isRecord(copy)) return undefined;
    reviveDates(copy);
    return copy;
  } catch {
    return undefined;
  }
}

/** What was under way when the last run ended is over, with nothing left that could end it. */
const underWay = /^(pending|loading)|(Pending|Loading)$|^(isMfaModalActive|beaconStarted)$/;

/**
 * Lays a stored copy over the initial state: records key by key, lists and everything else as a whole.
 * Where the initial state has a record or a list, only a record or a list can take its place.
 */
export function restore(initial: unknown, stored: unknown): unknown {
  if (Array.isArray(initial)) return Array.isArray(stored) ? stored : initial;
  if (!isRecord(initial)) return stored;
  if (!isRecord(stored)) return initial;
  // A map, such as the thousands of airports.
  if (!Object.keys(initial).length) return stored;
  const restored = { ...initial };
  for (const [key, value] of Object.entries(stored)) {
    restored[key] = value === true && underWay.test(key) ? false : restore(initial[key], value);
  }
  return restored;
}

/** Letters beyond Latin-1 are escaped: a single one of them, as in "Łódź", makes the browser store twice as much. */
const asJson = (value: unknown): string | undefined =>
  JSON.stringify(value)?.replace(
    /[\u0100-\uffff]/g,
    (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

const texts = new WeakMap<object, string | undefined>();

/**
 * The same JSON as from `JSON.stringify`. The large lists of a feature stand two levels down and hardly ever
 * change: their texts are kept, so that writing a feature costs no more than what is new in it.
 */
export function toText(value: unknown, levels = 2): string | undefined {
  if (levels && isRecord(value)) {
    let fields = '';
    for (const [key, field] of Object.entries(value)) {
      const text = toText(field, levels - 1);
      if (text !== undefined) fields += `${fields && ','}${asJson(key)}:${text}`;
    }
    return `{${fields}}`;
  }
  if (!value || typeof value !== 'object') return asJson(value);
  const text = texts.get(value) ?? asJson(value);
  texts.set(value, text);
  return text;
}
