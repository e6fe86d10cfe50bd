import { addDays, dayFromToday } from '@app/core/dates/day';
import { FlightSelectionsPage } from '@app/flights/card/flight.model';

/** Whether the day before and the day after still have flights for this segment. */
export function dayBounds(
  { search, authorization, days_back, days_forward }: FlightSelectionsPage,
  segmentId: string,
  day: string,
): { hasPrevious: boolean; hasNext: boolean } {
  const place = Number(segmentId) - 1;
  // They are counted from the day that was allowed, or on which one can leave at the earliest.
  const from =
    authorization?.trips[place]?.departureDate ?? search.segments[place]?.flightDate ?? dayFromToday();
  return { hasPrevious: day > addDays(from, -days_back), hasNext: day < addDays(from, days_forward) };
}
