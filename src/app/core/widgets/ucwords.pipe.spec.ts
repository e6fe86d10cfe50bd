/*
 * Calls the pipe directly, with hyphens, apostrophes, digits, accents and null.
 */
import { UcwordsPipe } from './ucwords.pipe';

it.each([
  ['NEW YORK', 'New York'],
  ['port-au-prince', 'Port-Au-Prince'],
  ["COEUR D'ALENE", "Coeur D'Alene"],
  ['3RD avenue', '3rd Avenue'],
  ['SÃO PAULO', 'São Paulo'],
  ['ávila', 'Ávila'],
  [null, ''],
])('writes "%s" as a name', (text, expected) => {
  expect(new UcwordsPipe().transform(text)).toBe(expected);
});
