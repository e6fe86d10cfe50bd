/*
 * Compares the whole result of parseQueryParams for each query: the web site's names stay beside
 * the app's, except guests, which gives way to its new name.
 */
import { ParametersHelper } from './parameters.helper';

describe('the query of a link from the web site', () => {
  it.each([
    [
      { checkin_date: '2027-05-05', checkin: 'old' },
      { checkin_date: '2027-05-05', checkin: '2027-05-05' },
    ],
    [
      { checkin_date: '', checkin: 'old' },
      { checkin_date: '', checkin: 'old' },
    ],
    [{ guests: '[2,5|1]' }, { 'guests[]': '2,5|1' }],
    [
      { guests: ['[2]', '[1]'], rooms: '2' },
      { 'guests[]': '2', rooms: '2' },
    ],
    [{ age: '25 years' }, { age: '25 years', over25: 'true' }],
    [{ age: '24' }, { age: '24', over25: 'false' }],
    [{ age: 'old' }, { age: 'old', over25: 'false' }],
    [{ destination: 'Rome' }, { destination: 'Rome' }],
  ])('%o is read as %o', (query, params) => {
    // A deep copy, taken before the call: a shallow one would share the list in guests, and a
    // change inside it would go unnoticed.
    const given = structuredClone(query);
    expect(new ParametersHelper().parseQueryParams(query)).toEqual(params);
    expect(query).toEqual(given);
  });
});
