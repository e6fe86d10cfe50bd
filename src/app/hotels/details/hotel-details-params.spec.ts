/*
 * Feeds `mapParams` with fields as a link may bring them, and compares the outcome.
 * `toMatchObject` lets each row name just the fields it is about.
 */
import { mapParams } from './hotel-details-params';

describe('the address of a hotel', () => {
  const repeated = ['2,5|1', '4'];
  // Each part between bars is a room, so '2,5|1' needs two even if the link says one. If the link
  // says three rooms but has guests for one, the others get '2' each.
  it.each([
    ['nothing', {}, { 'guests[]': '2', rooms: '1', checkin: '', checkout: '', keyword: '' }],
    ['guests in brackets', { 'guests[]': '[2,5|1]' }, { 'guests[]': '2,5|1', rooms: '2' }],
    ['guests that were encoded twice', { 'guests[]': '%5B2%2C5%7C1%5D' }, { 'guests[]': '2,5|1' }],
    ['guests that it repeats', { 'guests[]': repeated }, { 'guests[]': '2,5|1' }],
    ['rooms without guests', { rooms: '3', 'guests[]': '2,5' }, { 'guests[]': '2,5|2|2', rooms: '3' }],
    ['guests without a room', { rooms: '1', 'guests[]': '2,5|1' }, { 'guests[]': '2,5|1', rooms: '2' }],
    ['guests that are none', { 'guests[]': '%', rooms: '2' }, { 'guests[]': '2|2', rooms: '2' }],
    [
      'rooms and a currency that are none',
      { rooms: '-3', currency: 'x' },
      { rooms: '1', currency: undefined },
    ],
    ['days that are none', { checkin: 'soon', checkout: '{}' }, { checkin: '', checkout: '' }],
    ['a day of an old link', { checkin: 'Jun 7, 2099' }, { checkin: '2099-06-07' }],
    ['the old name of a field', { accommodationType: '1' }, { accommodationTypes: '1' }],
    ['fields of others', { airline: 'NV', id: '011H3' }, { airline: 'NV', id: '011H3' }],
  ])('with %s', (_, link, params) => {
    expect(mapParams(link)).toMatchObject(params);
  });

  it('has no "null", and takes names of methods for plain ones', () => {
    // `JSON.parse` makes `__proto__` a field of its own, which an object literal with that key
    // would not.
    const link = JSON.parse('{ "orvoId": "null", "bt_token": "null", "__proto__": "x", "toString": "y" }');
    const params = mapParams(link);
    expect(Object.values(params)).not.toContain('null');
    // The field must not have replaced the prototype of the result.
    expect(Object.getPrototypeOf(params)).toBe(Object.prototype);
    expect(params['toString']).toBe('y');
  });
});
