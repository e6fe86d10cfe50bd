/*
 * Checks the slugs of names with accents, blanks, signs and other scripts.
 */
import { SlugifyHelper } from './slugify.helper';

describe('SlugifyHelper', () => {
  // Москва and X leave fewer than two characters, so the slugify library writes their slugs; Å
  // becomes aa by the helper's own table.
  it.each([
    ['São Paulo', 'sao-paulo'],
    ['Cancún', 'cancun'],
    ['MÉRIDA', 'merida'],
    ['Ærøskøbing', 'aeroeskoebing'],
    ['Zürich', 'zrich'],
    ['Córdoba', 'crdoba'],
    ['İzmir', 'zmir'],
    ['  New York,\tNY ', 'new-york-ny'],
    ['Stratford - upon -Avon', 'stratford-upon-avon'],
    ['-Lisbon_1 5°', '-lisbon_1-50'],
    ['Tokyo 東京 🗼', 'tokyo'],
    ['Москва', 'moskva'],
    ['Å', 'aa'],
    ['X', 'x'],
    ['', ''],
    [undefined, ''],
  ])('%s has the slug "%s"', (name, slug) => {
    expect(new SlugifyHelper().slugify(name)).toBe(slug);
  });
});
