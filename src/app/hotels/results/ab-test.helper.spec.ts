/*
 * Checks all three results, and that a name counts only in its exact case.
 */
import { AbTestHelper } from './ab-test.helper';

it.each([
  [['test.on', 'test.off'], 1],
  [['test.off'], -1],
  [['test.ON'], 0],
  [[], 0],
])('%o choose the arm %i of a test', (names, value) => {
  expect(new AbTestHelper().getValueNumber(names, 'test.on', 'test.off')).toBe(value);
});
