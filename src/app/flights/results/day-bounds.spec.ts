/*
 * Checks both edges of the range of days for each source of its starting day: today, the date in
 * the search and the authorized departure. Days are given as offsets from today, so the cases hold
 * on whatever date they run.
 */
import { addDays, dayFromToday } from '@app/core/dates/day';
import { FlightSelectionsPage } from '@app/flights/card/flight.model';
import { dayBounds } from './day-bounds';

const today = dayFromToday();
const page = (more: object) =>
  ({
    search: { segments: { 1: { flightDate: addDays(today, 5) } } },
    ...more,
  }) as unknown as FlightSelectionsPage;
const ticket = page({ days_back: 0, days_forward: 90 });
/**
 * Three days either way of day 10 allow days 7 to 13.
 */
const authorized = page({
  days_back: 3,
  days_forward: 3,
  authorization: { trips: [{ departureDate: addDays(today, 10) }] },
});

it.each([
  ['today', ticket, '1', 0, false, true],
  ['the last day', ticket, '1', 90, true, false],
  ['the day of the flight before', ticket, '2', 5, false, true],
  ['the first day that is allowed', authorized, '1', 7, false, true],
  ['the last day that is allowed', authorized, '1', 13, true, false],
])('knows which days lie beside %s', (_case, answer, segmentId, fromNow, hasPrevious, hasNext) => {
  expect(dayBounds(answer, segmentId, addDays(today, fromNow))).toEqual({ hasPrevious, hasNext });
});
