/*
 * Checks that a list is replaced whole, not item by item: "Retired" must not survive beside
 * "Aktiv".
 */
import { mergeTexts } from './merge-texts';

it('keeps a list of choices a list when another language or an airline has its own', () => {
  const kinds = (...labels: string[]) => ({ kinds: labels.map((label) => ({ value: label[0], label })) });
  expect(mergeTexts(kinds('Active', 'Retired'), kinds('Aktiv'))).toEqual(kinds('Aktiv'));
});
