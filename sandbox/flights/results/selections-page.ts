/*
 * Builds the answer from which a member chooses the flights of one segment. `selectionsPage` takes
 * the segment's index from 0, whereas the answer numbers segments from 1. It combines the offers
 * for that segment with the request behind the search and the cart of earlier choices. It also
 * changes the search, by noting that the warning has been shown.
 */
import type { World } from '../../world.ts';
import { flightAnswer, journeyAnswer } from './flight-answer.ts';
import { dayOf, type FlightSearch } from './flight-search.ts';
import { offersOf } from './offers.ts';

/**
 * Two entries a and b become { 1: a, 2: b }; an empty list gives an empty object.
 */
const byNumber = <Entry>(entries: readonly Entry[]) =>
  Object.fromEntries(entries.map((entry, index) => [index + 1, entry]));

/**
 * A change shows in one of two ways: as type 'modify' where the ticket is changed, otherwise by
 * `modify`. The itinerary's id is given in both cases. Without chosen airlines the list is told as
 * 'all', and the single airline is undefined.
 */
function requestAnswer({ wishes, segments, changesTicket }: FlightSearch) {
  const { airlines, program, passengers, change } = wishes;
  const dates = segments.map(({ day }) => day);
  return {
    type: changesTicket ? 'modify' : '',
    modify: !!change && !changesTicket,
    itinerary_id: change?.id ?? null,
    isConfirmedDiscount: !!program?.isConfirmedDiscount,
    passengers: passengers.map(({ id: passengerId }) => ({ passengerId })),
    transportingAirlines: airlines.length ? airlines : 'all',
    transporting_airline: airlines[0],
    departureAirportCode: segments.map(({ from }) => from.code),
    arrivalAirportCode: segments.map(({ to }) => to.code),
    departure_date: dates[0],
    dates,
  };
}

/** The flights of one segment, with all that was chosen before. */
export function selectionsPage(search: FlightSearch, index: number, { core, flights }: World) {
  const { id, segments, leeway, display, wishes } = search;
  const offers = offersOf(search, index, flights.seats);
  // Has to be read before the next line sets the mark, or the warning would not show at all. Later
  // pages of the same search then come without it.
  const isFirstLook = search.changesTicket && !search.isWarned;
  search.isWarned = true;
  return {
    search: {
      id,
      ifc_id: id,
      request: requestAnswer(search),
      segments: byNumber(
        segments.slice(0, index + 1).map((segment, place) => ({
          // Those of earlier segments have been told before.
          flights:
            place === index
              ? offers.map((offer, index) => flightAnswer(offer, index, search, core.airlines))
              : [],
          arrivalCity: segment.to.city,
          flightDate: place === index ? segment.day : dayOf(segment),
          display,
        })),
      ),
    },
    flight_cart: byNumber(
      segments.map(({ from, to, chosen }) => ({
        departs: from.code,
        arrives: to.code,
        info: chosen ? journeyAnswer(chosen.journey, search, core.airlines) : {},
      })),
    ),
    current_segment: { searchId: id, display },
    segment_number: index + 1,
    show_modify_warning_modal: isFirstLook,
    days_forward: leeway.forward,
    days_back: leeway.back,
    authorization: wishes.authorization && {
      trips: wishes.authorization.trips.map(({ departureDate }) => ({ departureDate })),
    },
  };
}
