import { roundAmounts } from './price-chart';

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
