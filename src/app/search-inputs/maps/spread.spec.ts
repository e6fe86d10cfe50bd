import { Frame, spread } from './spread';

const room = { x: 0, y: 60, width: 390, height: 600 };
/** By the middle of its foot. */
const price = (x: number, y: number): Frame => ({ x: x - 25, y: y - 36, width: 50, height: 36 });

const gap = (a: Frame, b: Frame) =>
  Math.max(
    Math.max(a.x, b.x) - Math.min(a.x + a.width, b.x + b.width),
    Math.max(a.y, b.y) - Math.min(a.y + a.height, b.y + b.height),
  );

describe('spread', () => {
  it('moves only what lies over something, and no farther than it must', () => {
    const [first, far] = [price(100, 200), price(300, 200)];
    expect(spread([first, price(110, 205), price(100, 190), far], room)).toEqual([
      first,
      price(110, 236),
      price(100, 164),
      far,
    ]);
    expect(spread([first], room, [price(130, 200)])).toEqual([price(80, 200)]);
  });

  it('keeps on the map what stands on it, and leaves the rest outside', () => {
    const outside = price(-10, 200);
    expect(spread([price(3, 70), outside], room)).toEqual([price(25, 96), outside]);
  });

  it.each([
    ['in one place', () => price(200, 300)],
    ['in a street', (index: number) => price(3 * index, 300)],
    ['in a corner', (index: number) => price(390 - (index % 3), 660 - index)],
  ])('finds a spot for thirty prices %s', (_, place) => {
    const spots = spread(
      Array.from({ length: 30 }, (_, index) => place(index)),
      room,
    );
    for (const [index, spot] of spots.entries()) {
      expect(spots.slice(0, index).every((other) => gap(spot, other) > -0.2)).toBe(true);
      expect(gap(spot, room)).toBeLessThanOrEqual(-36);
    }
  });
});
