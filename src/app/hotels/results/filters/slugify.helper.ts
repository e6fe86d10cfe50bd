import { Injectable } from '@angular/core';
import slugifyText from '@sindresorhus/slugify';

/** Latin letters that are written without their accents. Those that are missing are left out of a slug. */
const rules: Record<string, string> = {
  '0': '°',
  '1': '¹',
  '2': '²',
  '3': '³',
  a: 'ªàáâãă',
  aa: 'å',
  ae: 'æ',
  at: '@',
  c: '©ĉċ',
  d: 'đ',
  dj: 'ð',
  e: 'èéêëĕė',
  g: 'ĝġ',
  h: 'ĥħ',
  i: 'ìíîïĩĭį',
  ij: 'ĳ',
  j: 'ĵ',
  l: 'ĺľŀ',
  n: 'ñŉ',
  o: 'ºòôõōŏő',
  oe: 'øœ',
  r: 'ŕŗ',
  s: 'ŝſ',
  t: 'ţŧ',
  th: 'þ',
  u: 'ùúûũŭűų',
  w: 'ŵ',
  y: 'ýÿŷ',
};
const letters = new Map(
  Object.entries(rules).flatMap(([plain, accented]) => [...accented].map((letter) => [letter, plain])),
);

/** Names that differ only in accents, capitals and blanks have the same slug: "São Paulo" has "sao-paulo". */
@Injectable({ providedIn: 'root' })
export class SlugifyHelper {
  slugify(text?: string): string {
    if (!text) return '';
    const plain = text
      .replace(/[\u0180-\uffff]/g, '')
      .replace(/./g, (letter) => letters.get(letter.toLowerCase()) ?? letter)
      .replace(/[^\w\s-]/g, '')
      .trim()
      .toLowerCase();
    return plain.length > 1 ? plain.replace(/[\s-]+/g, '-') : slugifyText(text);
  }
}
