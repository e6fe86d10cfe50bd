import { CapitalLetterPipe } from './capital-letter.pipe';

it.each([
  ['anna maria  lópez', 'Anna Maria  López'],
  ['  McKay o’neill', 'McKay O’neill'],
  ['élodie', 'Élodie'],
  ['', ''],
  [undefined, ''],
])('gives each word of "%s" a capital and keeps the rest', (text, expected) => {
  expect(new CapitalLetterPipe().transform(text)).toBe(expected);
});
