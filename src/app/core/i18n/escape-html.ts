const entities: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/** Text from outside that is put into a text with markup: it must show as it is, never as markup. */
export function escapeHtml(text: string): string {
  return text.replace(/[&<>"']/g, (character) => entities[character]);
}

/** Takes the tags out of a text from outside: its links and pictures are nobody's that we know. */
export function withoutMarkup(text: string): string {
  // A parser loads and runs nothing. It would join what a line break keeps apart.
  const spaced = text.replace(/<(?=br|\/?(p|div|li|h\d)\b)/gi, ' <');
  const { textContent } = new DOMParser().parseFromString(spaced, 'text/html').body;
  return textContent.replace(/\s+/g, ' ').trim();
}

/** Words of the API for a text with markup: neither their tags nor their signs count as any. What is no text has none. */
export const plainWords = (text?: unknown): string =>
  typeof text === 'string' ? escapeHtml(withoutMarkup(text)) : '';
