/*
 * Tests the search on a small made-up list and compares only the codes found, in their order.
 */
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { searchAirlines } from './airline-search';

const airline = (code: string, display_name: string) => ({ code, display_name }) as Airline;
/**
 * Every name here contains "aa". So "AA" finds aa by its code, then zz and q0 to q8 as the ten by
 * name; q9 to q11 are cut off.
 */
const airlines = [
  airline('zz', 'Aalto Air (ZZ)'),
  airline('aa', 'Alderane Aair (AA)'),
  airline('xx', 'Hidden Aair (XX)'),
  ...Array.from({ length: 12 }, (_, index) => airline(`q${index}`, `Quaal ${index}`)),
];
/**
 * The airline xx plays the one that is not offered.
 */
const codes = (text: string) =>
  searchAirlines(text, airlines, ({ code }) => code !== 'xx')?.map(({ code }) => code);

describe('searchAirlines', () => {
  it.each([
    ['one letter changes nothing', 'a', undefined],
    [
      'the code first, then ten by name',
      'AA',
      ['aa', 'zz', 'q0', 'q1', 'q2', 'q3', 'q4', 'q5', 'q6', 'q7', 'q8'],
    ],
    ['by name, whatever the case', 'alDER', ['aa']],
    ['not those that are not offered', 'xx', []],
    ['no such airline', 'nowhere', []],
  ])('%s', (_case, text, expected) => {
    expect(codes(text)).toEqual(expected);
  });

  it('offers a typed code', () => {
    // Nothing is offered here, yet the typed code comes back: the plus sign is handled before the
    // list is looked at.
    expect(searchAirlines('+x1', airlines, () => false)).toEqual([
      { added: true, code: 'x1', display_name: 'X1' },
    ]);
  });
});
