/*
 * Checks HotelHelper without rendering anything: conversion of ids, savings, promotions, order and
 * filtering of rooms, and cancellation policies. Small tables of input and expected result cover
 * most of it, with rooms reduced to the fields that a case reads.
 */
import { Room } from '@app/hotels/details/rooms/room.model';
import { HotelHelper } from './hotel.helper';

describe('HotelHelper', () => {
  // The helper injects nothing, so it can be made without TestBed and shared by the tests.
  const helper = new HotelHelper();

  // HTD:PKG stays long in blurPropertyId because the map towards the short form leaves HTD out,
  // though 121 still expands. 062 comes out of encodeVendorPropertyID, which joins the parts
  // without asking whether they belong together, but HBD is listed with PKG only, so
  // clearPropertyId does not know it. An unknown supplier code, as in 000123, is given back as its
  // two digits.
  it.each([
    ['blurPropertyId', 'ean:rmp:H42', '012H42'],
    ['blurPropertyId', 'HTD:PKG:H42', 'HTD:PKG:H42'],
    ['blurPropertyId', 'XYZ:PKG:H42', 'XYZ:PKG:H42'],
    ['clearPropertyId', '073H42', 'GAR:GAR:H42'],
    ['clearPropertyId', '121H42', 'HTD:PKG:H42'],
    ['clearPropertyId', '999H42', '999H42'],
    ['clearPropertyId', '062H42', '062H42'],
    ['encodeVendorPropertyID', 'HTD:PKG:H42', '121H42'],
    ['encodeVendorPropertyID', 'GAR:GAR:H42', '07GARH42'],
    ['encodeVendorPropertyID', 'HBD:RMP:H42', '062H42'],
    ['stripPropertyId', 'PCN:AGD:H42', 'H42'],
    ['stripPropertyId', '165H42', 'H42'],
    ['stripPropertyId', '121H42', '121H42'],
    ['orvoPropertyId', '011123', 'EAN123'],
    ['orvoPropertyId', '121H42', '121H42'],
    ['getSupplierName', '121H42', 'HTD'],
    ['getSupplierName', '000123', '00'],
  ] as const)('%s of %s gives %s', (operation, id, result) => {
    expect(helper[operation](id)).toBe(result);
  });

  it('leaves a missing id alone', () => {
    // The cast lets undefined past the string parameter, as an answer without an id would.
    const missing = undefined as unknown as string;
    for (const operation of [
      'blurPropertyId',
      'clearPropertyId',
      'stripPropertyId',
      'orvoPropertyId',
    ] as const) {
      expect([helper[operation](missing), helper[operation]('')]).toEqual([undefined, '']);
    }
  });

  it('tells what a rate saves', () => {
    // Percentages are rounded up before the limit of 5 is applied: 97 of 100 gives 0.03 and so
    // null. 95 of 100 gives 0.06, because 1 - 0.95 is slightly more than 0.05 in floating point
    // and Math.ceil lifts it to 6.
    const off = [
      [80, 100],
      [97, 100],
      [80, 0],
      [95, 100],
      [80, undefined],
    ].map(([rate, retail]) => helper.percentOff(rate!, retail));
    expect(off).toEqual([0.2, null, null, 0.06, null]);
    const retail = [120.2, 90, undefined].map((retail_rate) =>
      helper.retailRate({ display_rate: 100, retail_rate }),
    );
    expect(retail).toEqual([121, null, null]);
  });

  it('shows the exclusive promotion, or the first', () => {
    const [first, exclusive] = [
      { key: 'saver', name: 'Saver' },
      { key: 'hbd_exclusive_deal', name: 'Exclusive' },
    ];
    // The exclusive promotion wins by its key although it stands second; an empty and a missing
    // list both give null.
    const shown = [[first, exclusive], [first], [], undefined].map((promotions) =>
      helper.getHotelPromo({ promotions }),
    );
    expect(shown).toEqual([exclusive, first, null, null]);
  });

  const room = (room_id: string, fields: Partial<Room> = {}) => ({ room_id, ...fields }) as Room;
  const ids = (rooms: Room[]) => rooms.map(({ room_id }) => room_id).join(' ');

  it('stands rooms of a group together, and those without one at the end', () => {
    // Sorted by index, 1 opens group a, 4 joins it there, and 3 follows in the group x within a.
    // Only then comes 2 from group b. The room with an empty list of values counts as ungrouped.
    const grouped = (id: string, index: number, ...values: string[]) =>
      room(id, { group_index: { index, values } });
    const rooms = [
      room('none'),
      grouped('4', 4, 'a'),
      grouped('2', 2, 'b'),
      grouped('no-keys', 0),
      grouped('3', 3, 'a', 'x'),
      grouped('1', 1, 'a'),
    ];
    expect(ids(helper.sortRoomsByGroupIndex(rooms))).toBe('1 4 3 2 none no-keys');
    // Fewer than three rooms are sorted by index alone. Nesting would put 2 first here, as a
    // group's own rooms precede those of its inner groups.
    expect(ids(helper.sortRoomsByGroupIndex([grouped('2', 2, 'a'), grouped('1', 1, 'a', 'x')]))).toBe('1 2');
  });

  it('offers the chips that some room matches, and filters by all that are on', () => {
    const allInclusive = { value_add_items: [{ name: 'all-inclusive' }, { name: 'all-inclusive' }] };
    // The name toString is inherited by filterMap and not its own key, so Object.hasOwn turns it
    // away.
    const rooms = [
      room('beach', allInclusive),
      room('later', { ...allInclusive, payment_date: 'checkIn' }),
      room('free', { refundable: true, value_add_items: [{ name: 'toString' }] }),
    ];
    const chips = (...args: Parameters<HotelHelper['getRoomFilters']>) =>
      helper.getRoomFilters(...args).map(({ name }) => name);
    expect(chips(rooms)).toEqual(['Pay Later', 'Free Cancellation', 'All Inclusive']);
    expect(chips(rooms, true)).toEqual(['Pay Later', 'Free Cancellation']);
    expect(chips([room('plain')])).toEqual([]);

    expect(ids(helper.filterRoomsByFilters(rooms, ['All Inclusive', 'Pay Later']))).toBe('later');
    expect(ids(helper.filterRoomsByFilters(rooms, ['Free Cancellation']))).toBe('free');
    // Without active chips the very same array comes back, neither copied nor sorted.
    expect(helper.filterRoomsByFilters(rooms, [])).toBe(rooms);
  });

  // A refundable room without a date until which cancelling is free counts as Non-Refundable.
  it.each([
    [{ refundable: true, free_cancellation_datetime: '2027-05-05' }, 'Refundable'],
    [{ refundable: true, refundable_verbose: 'PARTIALLY REFUNDABLE' }, 'Partially-Refundable'],
    [{ refundable: true }, 'Non-Refundable'],
  ])('%o is %s', (policy, name) => {
    expect(helper.typeOfCancellationPolicy(policy)).toBe(name);
  });
});
