/** Markup that needs no escaping. */
export class Html {
  readonly markup: string;
  constructor(markup: string) {
    this.markup = markup;
  }
}

const entities: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

function markup(value: unknown): string {
  if (value instanceof Html) return value.markup;
  if (Array.isArray(value)) return value.map(markup).join('');
  return value === undefined || value === false
    ? ''
    : String(value).replace(/[&<>"']/g, (letter) => entities[letter] as string);
}

/** Inserted values are escaped, but for other `html` texts and lists of them. */
export const html = (parts: TemplateStringsArray, ...values: unknown[]) =>
  new Html(parts.reduce((joined, part, index) => joined + markup(values[index - 1]) + part));
