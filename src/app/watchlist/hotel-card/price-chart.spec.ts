/*
 * Pins the ticks of both axes as plain numbers, without a canvas. From 0 to 60 a third is exactly
 * 20, and the step must exceed it: 40 is taken, since 20 would give four amounts.
 */
import { placesOfDates, roundAmounts } from './price-chart';

describe('the amounts beside a price chart', () => {
  it.each([
    [68, 169, [80, 120, 160]],
    [0, 60, [0, 40]],
    [0, 42, [0, 20, 40]],
    [2290, 2500, [2300, 2400, 2500]],
    [118, 168, [120, 140, 160]],
    [10_000, 40_000, [20_000, 40_000]],
  ])('are round between %d and %d', (lowest, highest, amounts) => {
    expect(roundAmounts(lowest, highest)).toEqual(amounts);
  });
});

describe('the dates below a price chart', () => {
  it.each([
    [13, 5, [0, 4, 8, 12]],
    [12, 4, [0, 4, 7, 11]],
    [13, 2, [0, 12]],
    [13, 0, [12]],
    [2, 5, [0, 1]],
    [1, 5, [0]],
  ])('of %d points, with room for %d, are %j', (points, room, places) => {
    expect(placesOfDates(points, room)).toEqual(places);
  });
});
