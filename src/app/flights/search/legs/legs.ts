import { addDays, dayFromToday } from '@app/core/dates/day';
import { FLY_ANYWHERE } from '@app/search-inputs/places/locations-modal/location-selection';
import {
  BookingWindow,
  CobusAuthorizationInfo,
  Leg,
  SearchFormSettings,
  ToolKey,
  TripType,
} from '../flight-search.model';

const WHOLE_DAY = '0|2359';
/** Of a trip to several cities, unless an authorization says how many there are. */
const MAX_SEGMENTS = 6;

const newLeg = (departure_date: string, arrival = ''): Leg => ({
  departure_location: '',
  arrival_location: arrival,
  departure_location_name: '',
  arrival_location_name: arrival,
  departure_date,
  booking_window: WHOLE_DAY,
});

/** What a search begins with. Whoever flies anywhere gets two days to get ready. */
export const firstLeg = (isFlyAnywhere = false) =>
  isFlyAnywhere ? newLeg(dayFromToday(2), FLY_ANYWHERE) : newLeg(dayFromToday());

/** What the company has allowed. */
export const legsOfAuthorization = ({ trips }: CobusAuthorizationInfo): Leg[] =>
  trips.map(({ departureDate, departureAirportCode, arrivalAirportCode }) => ({
    departure_location: departureAirportCode,
    arrival_location: arrivalAirportCode,
    departure_location_name: departureAirportCode,
    arrival_location_name: arrivalAirportCode,
    departure_date: departureDate,
    booking_window: WHOLE_DAY,
  }));

export const isComplete = (leg: Leg) => !!leg.departure_location && !!leg.arrival_location;

/** Its destination is still to be found. */
export const isFlyAnywhere = ({ arrival_location }: Leg) => arrival_location === FLY_ANYWHERE;

const change = (legs: readonly Leg[], segment: number, changes: Partial<Leg>) =>
  legs.map((leg, index) => (index === segment ? { ...leg, ...changes } : leg));

/** There, and back on that day. */
const roundTrip = (there: Leg, departure_date: string): Leg[] => [
  there,
  {
    departure_location: there.arrival_location,
    arrival_location: there.departure_location,
    departure_location_name: there.arrival_location_name,
    arrival_location_name: there.departure_location_name,
    departure_date,
    booking_window: WHOLE_DAY,
  },
];

/** As many legs as a trip of this type has. Of those before, the first stays, and the day of the second. */
export function changeTypeOfTravel(
  [first, second]: readonly Leg[],
  type: TripType,
  limits: BookingWindowLimits,
): Leg[] {
  const dayAfter = ({ departure_date }: Leg, segment: number) =>
    getValidDate(addDays(departure_date, 1), segment, limits);
  if (type === 'OW') return [first];
  const secondDay = second?.departure_date ?? dayAfter(first, 1);
  if (type === 'RT') return roundTrip(first, secondDay);

  const legs = [first, newLeg(secondDay)];
  while (legs.length < MAX_SEGMENTS) legs.push(newLeg(dayAfter(legs[legs.length - 1], legs.length)));
  return legs;
}

/** The way back of a round trip follows. */
export function changeAirports(
  legs: readonly Leg[],
  segment: number,
  airports: Partial<Leg>,
  type: TripType,
) {
  const changed = change(legs, segment, { ...airports, booking_window: WHOLE_DAY });
  return type === 'RT' ? roundTrip(changed[0], changed[1].departure_date) : changed;
}

/**
 * The days that were picked, one for each leg from this one on. None of those after them then begins earlier. The
 * calendar shows one window for both days of a round trip, and may have opened before there were any.
 */
export function changeDates(
  legs: readonly Leg[],
  segment: number,
  days: readonly string[],
  limits: BookingWindowLimits,
): Leg[] {
  let before = '';
  return legs.map((leg, index) => {
    const day = days[index - segment];
    const first = limits[index]?.backward ?? '';
    const picked = day && getValidDate(day < first ? first : day, index, limits);
    const isTooEarly = index > segment && leg.departure_date < before;
    const next = () => getValidDate(addDays(before, 1), index, limits);
    before = picked ?? (isTooEarly ? next() : leg.departure_date);
    return { ...leg, departure_date: before };
  });
}

// ---------- when a leg can begin ----------

/** The first and the last day. */
interface BookingWindowLimit {
  backward: string;
  forward: string;
}

/** One for each segment, as far as the form data name them. */
export type BookingWindowLimits = readonly (BookingWindowLimit | undefined)[];

/** The last day that can be booked in place of any after it. */
export function getValidDate(day: string, segment: number, limits: BookingWindowLimits): string {
  const last = limits[segment]?.forward;
  return last && day > last ? last : day;
}

/** For days that were chosen before anybody knew how far ahead one can book. */
export const keepWithin = (legs: readonly Leg[], limits: BookingWindowLimits) =>
  legs.map((leg, segment) => ({
    ...leg,
    departure_date: getValidDate(leg.departure_date, segment, limits),
  }));

/** Whoever grants company business may not have any windows. */
const ADMIN_WINDOWS = Array<BookingWindow>(MAX_SEGMENTS).fill({
  backward: '0',
  forward: '90',
  segmentNumber: '',
});

export function changeBookingWindow(
  { searchOption }: SearchFormSettings,
  toolKey: ToolKey,
  isConfirmedDiscount: boolean,
  authorization?: CobusAuthorizationInfo,
): BookingWindowLimits {
  const ofDiscount = searchOption?.calendarBookingWindowsConfirmedDiscount;
  if (isConfirmedDiscount && ofDiscount?.length) return limitDatesBySegment(ofDiscount);

  const windows = searchOption?.calendarBookingWindows ?? (toolKey === 'cobus_admin' ? ADMIN_WINDOWS : []);
  return authorization
    ? limitDatesBySegmentForCobusAuthorization(windows, authorization)
    : limitDatesBySegment(windows);
}

/** With no days back yesterday is open: where the flight leaves, it may not be over. */
const limitDatesBySegment = (windows: readonly BookingWindow[]) =>
  windows.map(({ backward, forward }) => ({
    backward: dayFromToday(Number(backward) - 1),
    forward: dayFromToday(Number(forward)),
  }));

/** Each window lies around the day of its trip. */
function limitDatesBySegmentForCobusAuthorization(
  windows: readonly BookingWindow[],
  { trips }: CobusAuthorizationInfo,
) {
  const yesterday = dayFromToday(-1);
  return windows.slice(0, trips.length).map(({ backward, forward }, trip) => {
    const { departureDate } = trips[trip];
    const earliest = addDays(departureDate, -Number(backward));
    return {
      backward: earliest > yesterday ? earliest : yesterday,
      forward: addDays(departureDate, Number(forward)),
    };
  });
}
