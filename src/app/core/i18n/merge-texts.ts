/** A table of texts: nested records whose leaves are texts, or lists of what a member can choose. */
export interface Texts {
  [key: string]: string | Texts | Record<'label' | 'value', string>[];
}

const isTable = (text: Texts[string]): text is Texts => typeof text === 'object' && !Array.isArray(text);

/** Lays one table over another: its texts win, empty ones too, and what it does not name stays. A list wins whole. */
export function mergeTexts(base: Texts, over: Texts): Texts {
  const merged = { ...base };
  for (const [key, text] of Object.entries(over)) {
    const held = merged[key];
    merged[key] = isTable(held) && isTable(text) ? mergeTexts(held, text) : text;
  }
  return merged;
}
