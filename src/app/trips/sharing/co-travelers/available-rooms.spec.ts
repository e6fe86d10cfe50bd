/*
 * Checks which rooms still have places, and how many.
 */
import { availableRooms } from './available-rooms';

describe('availableRooms', () => {
  // '4,5|2' with [1, 2]: four adults less one co-traveler and the member leave 2, two less one
  // leave 1.
  it.each([
    ['2|1', [], [1, 1], [2, 1]],
    ['2|1', [1], [2, 1]],
    ['2|1', [1, 2]],
    ['4,5|2', [1, 2], [1, 2], [2, 1]],
    // The member is alone, or with children.
    ['1', []],
    ['1,5,7', []],
  ])('of the guests %s with co-travelers in the rooms %j', (guests, taken, ...places) => {
    const coTravelers = taken.map((room) => ({ description: '', alias: '', type: 'email', room }));
    expect(availableRooms(guests, coTravelers).map(({ order, spotsLeft }) => [order, spotsLeft])).toEqual(
      places,
    );
  });
});
