/** A table of texts: nested records whose leaves are texts. */
export interface Texts {
  [key: string]: string | Texts;
}

/** Lays one table over another: its texts win, empty ones too, and what it does not name stays. */
export function mergeTexts(base: Texts, over: Texts): Texts {
  const merged = { ...base };
  for (const [key, text] of Object.entries(over)) {
    const held = merged[key];
    merged[key] = typeof held === 'object' && typeof text === 'object' ? mergeTexts(held, text) : text;
  }
  return merged;
}
