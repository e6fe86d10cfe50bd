const isWord = (value: unknown) => (typeof value === 'string' && value !== '') || typeof value === 'number';

/**
 * What can be shown of a list in an answer: the entries that have words in these fields. A number is a word, too.
 *
 *     named(answer.reasonsForTravel, 'reasonCode', 'reasonName')
 */
export function named<Entry extends object>(
  entries: readonly Entry[] | undefined,
  ...fields: (keyof Entry)[]
): Entry[] {
  const list: readonly (Entry | null)[] = Array.isArray(entries) ? entries : [];
  return list.flatMap((entry) =>
    entry && fields.every((field) => isWord(entry[field]))
      ? [{ ...entry, ...Object.fromEntries(fields.map((field) => [field, String(entry[field])])) }]
      : [],
  );
}
