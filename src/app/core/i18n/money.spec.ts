/*
 * Checks how amounts are rounded and signed, and that an unknown currency leaves the bare number
 * while a missing amount leaves nothing.
 */
import { money } from './money';

describe('money', () => {
  it.each([
    [money(1234.5), '$1,235'],
    [money(117.6, 'EUR'), '€118'],
    [money(2360, 'MXN'), 'MX$2,360'],
    [money(118, 'USD', 2), '$118.00'],
    [money(0), '$0'],
    [money(118, 'no currency'), '118'],
    [money(undefined), ''],
    [money(NaN), ''],
  ])('reads %s', (text, expected) => {
    expect(text).toBe(expected);
  });
});
