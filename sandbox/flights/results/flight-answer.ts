/*
 * Shapes offers and journeys into the answers that the app reads. flightAnswer describes an offer
 * with its cabins, discount and labels, and takes the rest from journeyAnswer, which describes
 * each flight through segmentAnswer and then the journey as a whole. The functions keep no state:
 * what they tell depends on the offer, the wishes of the search and the airlines passed in.
 */
import type { Airlines } from '../../core/airlines.ts';
import { daysBetween } from '../../core/days.ts';
import { lastOf, minutesOf, namesOf, type Journey } from '../connections.ts';
import { hoursAndMinutes, hoursColonMinutes, minutesBetween, twelveHours, type Flight } from '../flight.ts';
import { loadKeysOf } from '../load-key.ts';
import { tellingOf } from '../telling.ts';
import { MOST_COUNTED, type FlightSearch } from './flight-search.ts';
import type { Offer } from './offers.ts';

const yes = (isSo: boolean) => (isSo ? 'Y' : 'N');

/** Most airlines tell minutes, some a text. */
function durationOf({ airline }: Flight, minutes: number): number | string {
  if (airline === 'TL') return hoursColonMinutes(minutes);
  if (airline === 'MR') return `${hoursColonMinutes(minutes)}.00`;
  return minutes;
}

/** "01:50" and "PM" */
const clock = (time: string) => twelveHours(time).padStart(8, '0').split(' ');

/**
 * Counts calendar days, not hours: from 23:00 to 00:30 is 1, though it takes 90 minutes. Above 0
 * the journey is labelled as overnight.
 */
const daysOf = (journey: Journey) => daysBetween(journey[0].departure.day, lastOf(journey).arrival.day);

/** What has to be asked before these seats are chosen: seats for sure are always checked, others seldom. */
function checksOf({ airline, odd }: Flight) {
  // A flight marked as gone is sent to the very check that reports it, in checks.routes.ts:
  // 'first' to check_available, 'second' to check_flight_load_availability. Without a mark, the
  // way the airline tells its loads decides. A PS seat therefore has exactly one check, and an SA
  // seat has one only if the flight is marked.
  const isFirst = odd?.gone ? odd.gone === 'first' : tellingOf(airline) === 'number';
  return {
    checkAvailabilityPS: isFirst,
    checkAvailabilitySA: odd?.gone === 'first',
    checkFlightLoadAvailabilityPS: !isFirst,
    checkFlightLoadAvailabilitySA: odd?.gone === 'second',
  };
}

/**
 * `next` is the following flight of the journey and serves only the layover, which is an empty
 * text after the last flight. Those who check loads get the flight time as hours and minutes for
 * every airline, others in the form that durationOf picks.
 */
function segmentAnswer(
  flight: Flight,
  next: Flight | undefined,
  { wishes }: FlightSearch,
  airlines: Airlines,
) {
  const { airline, number, aircraft, departure, arrival, minutes } = flight;
  // 13:50 becomes "1:50 PM", is padded to eight characters and split into "01:50" and "PM".
  const [departureTime, departureMeridian] = clock(departure.time);
  const [arrivalTime, arrivalMeridian] = clock(arrival.time);
  return {
    airlineCode: airline,
    airlineName: airlines.find(airline)?.display_name,
    flightNumber: number,
    aircraftType: aircraft.type,
    departureAirportCode: departure.airport.code,
    arrivalAirportCode: arrival.airport.code,
    departureCode: departure.airport.code,
    arrivalCode: arrival.airport.code,
    departureCity: departure.airport.city,
    arrivalCity: arrival.airport.city,
    departureDate: departure.day,
    arrivalDate: arrival.day,
    dayDiff: daysOf([flight]),
    departureTime,
    departureMeridian,
    arrivalTime,
    arrivalMeridian,
    flightTime: wishes.tool === 'check_loads' ? hoursColonMinutes(minutes) : durationOf(flight, minutes),
    layoverTime: next ? hoursAndMinutes(minutesBetween(arrival, next.departure)) : '',
    showFlightLoad: !flight.odd?.hidesLoads,
    showWaitList: tellingOf(airline) !== 'never',
    ...loadKeysOf(flight),
    ...checksOf(flight),
  };
}

/** A journey as the cart holds it too. */
export function journeyAnswer(journey: Journey, search: FlightSearch, airlines: Airlines) {
  // Number, aircraft and the form of the total time come from the first flight alone, while the
  // time itself and the arrival cover the whole journey. `flightDate` joins day and clock, as in
  // "2030-03-01~01:50PM".
  const [{ airline, number, aircraft, departure }] = journey;
  return {
    segments: journey.map((flight, index) => segmentAnswer(flight, journey[index + 1], search, airlines)),
    flightDetailsParams: {
      totTravelTime: durationOf(journey[0], minutesOf(journey)),
      flightNumber: airline + number,
      aircraftType: aircraft.type,
      departure: departure.airport.code,
      arrival: lastOf(journey).arrival.airport.code,
      flightDate: `${departure.day}~${clock(departure.time).join('')}`,
    },
  };
}

/** Programs give seats on stand-by, those with a confirmed discount seats for sure. */
function discountOf({ wishes: { program } }: FlightSearch, [{ airline }]: Journey) {
  // Without a program both texts are empty. With one, its name stands under the kind of seat it
  // gives. The other kind is false for PS but an empty text for SA, so the two must not be
  // compared with one strict test.
  if (!program) return { discount: { PS: '', SA: '' }, programLabel: '' };
  const { name, alias, isConfirmedDiscount } = program;
  return {
    discount: isConfirmedDiscount ? { PS: name, SA: '' } : { PS: false, SA: name },
    // Not every airline has a name for it.
    programLabel: airline === 'TL' ? '' : alias,
  };
}

/** It names the journey when it is chosen. */
export const routeIdOf = (journey: Journey) => `R:${namesOf(journey)}:${journey[0].departure.day}`;

export function flightAnswer(offer: Offer, index: number, search: FlightSearch, airlines: Airlines) {
  const { journey, cabins, isSoldOut, isFastest } = offer;
  // The count is kept between 0 and MOST_COUNTED: 23 free seats are told as 9, and an overbooked
  // -2 as 0. The fare is shown only if the display of the search says so.
  const cabinAnswer = ({ isAvailable, PS, SA, fare, free }: Offer['cabins']['Y']) => ({
    available: yes(isAvailable),
    ps: yes(PS),
    sa: yes(SA),
    fare: search.display.fare ? fare : 'N/A',
    availableCount: Math.min(MOST_COUNTED, Math.max(0, free)),
  });
  // `firstClass` is undefined if the offer has no such cabin, and so drops out of the JSON, while
  // economy is always there.
  return {
    flightId: `F:${namesOf(journey)}:${journey[0].departure.day}`,
    routeId: routeIdOf(journey),
    index,
    economyClass: cabinAnswer(cabins.Y),
    firstClass: cabins.F && cabinAnswer(cabins.F),
    ...discountOf(search, journey),
    labels: { soldOut: isSoldOut, overnight: daysOf(journey) > 0, fastest: isFastest },
    ...journeyAnswer(journey, search, airlines),
  };
}
