/*
 * Pins the limit of 15 days on both sides: `diff` drops the begun day, so a flight 16 days ahead
 * counts 15 and one 17 days ahead 16.
 */
import { dayFromToday } from '@app/core/dates/day';
import { isBeyondPredictions } from './predictions-limit';

it.each<[string[], string | undefined, boolean]>([
  [['flight_load_predictions'], `${dayFromToday(16)}~0900AM`, false],
  [['flight_load_predictions'], `${dayFromToday(17)}~0900AM`, true],
  [['cars', 'flight_load_predictions_v2'], dayFromToday(17), true],
  [['flight_load_predictions'], undefined, false],
  [['cars'], dayFromToday(17), false],
])('with %j and a flight on %s there is a note: %s', (features, flightDate, isTold) => {
  expect(isBeyondPredictions(features, flightDate)).toBe(isTold);
});
