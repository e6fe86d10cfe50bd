import type { Cabin } from '../aircraft.ts';
import { carriers } from '../carriers.ts';
import { journeysBetween, isInTime, minutesOf, type Journey } from '../connections.ts';
import { fareOf, type Fare } from '../fares.ts';
import type { Seats } from '../seats.ts';
import { tellingOf } from '../telling.ts';
import { flightsBetween } from '../timetable.ts';
import type { Choice, FlightSearch, SearchTool } from './flight-search.ts';

/** A cabin of a journey, as it is offered to staff. */
interface CabinOffer {
  isAvailable: boolean;
  PS: boolean;
  SA: boolean;
  fare: Fare;
  free: number;
}

/** A journey that can be chosen, unless it is sold out. */
export interface Offer {
  journey: Journey;
  cabins: { Y: CabinOffer; F?: CabinOffer };
  isSoldOut: boolean;
  isFastest: boolean;
}

/** For which seats each tool is made. */
const entitlements: Record<SearchTool, { PS: boolean; SA: boolean }> = {
  ticketing: { PS: true, SA: true },
  listing: { PS: false, SA: true },
  cobus: { PS: true, SA: false },
  check_loads: { PS: false, SA: true },
};

const nothing: CabinOffer = { isAvailable: false, PS: false, SA: false, fare: 'N/A', free: 0 };

function cabinsOf(journey: Journey, tool: SearchTool, seats: Seats): Offer['cabins'] {
  const freeIn = (cabin: Cabin) => Math.min(...journey.map((flight) => seats.free(flight, cabin)));
  const [economy, first] = [freeIn('Y'), freeIn('F')];
  const isFull = journey.some((flight) => seats.free(flight, 'Y') <= 0 && seats.free(flight, 'F') <= 0);
  const fare = fareOf(journey, 'Y');
  // On these staff fly on stand-by alone, and in economy.
  const isPlain = journey.length > 1 || fare === 0 || tellingOf(journey[0].airline) === 'never';

  const { PS, SA } = entitlements[tool];
  const hasSeat = PS && economy > 0 && !(isPlain && SA);
  if (isFull || !(hasSeat || SA)) return { Y: nothing };
  const has = (cabin: Cabin) => journey.every(({ aircraft }) => aircraft.seats[cabin]);
  const Y = has('Y')
    ? { isAvailable: isPlain || economy >= 0, PS: hasSeat, SA, fare, free: economy }
    : nothing;
  if (!has('F')) return { Y };
  if (isPlain) return { Y, F: nothing };
  return { Y, F: { isAvailable: first > 0, PS: !SA, SA, fare: fareOf(journey, 'F'), free: first } };
}

const allCarriers = carriers.map((code) => code.toUpperCase());

/** Who changes a ticket may put its flights in order later. */
function canBeReached({ segments, changesTicket }: FlightSearch, index: number, journey: Journey): boolean {
  const before = segments[index - 1]?.chosen;
  return !before || changesTicket || isInTime(journey, before.journey);
}

/** The flights of a segment on its day, usually those that are sold out last. */
export function offersOf(search: FlightSearch, index: number, seats: Seats): Offer[] {
  const { airlines, connection, nonStop, tool } = search.wishes;
  const { from, to, day, window } = search.segments[index];
  const carrying = airlines.length ? airlines : allCarriers;
  const journeys = nonStop
    ? flightsBetween(from, to, day, carrying).map((flight): Journey => [flight])
    : journeysBetween(from, to, day, carrying, connection);
  // Whoever checks loads reads a timetable.
  const rank = ({ journey, isSoldOut }: Pick<Offer, 'journey' | 'isSoldOut'>) =>
    tool === 'check_loads' ? journey[0].departure.moment : Number(isSoldOut);
  const offers = journeys
    .filter(
      (journey) =>
        journey[0].departure.time >= window[0] &&
        journey[0].departure.time <= window[1] &&
        canBeReached(search, index, journey),
    )
    .map((journey) => {
      const cabins = cabinsOf(journey, tool, seats);
      return { journey, cabins, isSoldOut: !cabins.Y.isAvailable && !cabins.F?.isAvailable };
    })
    .sort((one, other) => rank(one) - rank(other));
  const [fastest] = offers
    .filter(({ isSoldOut }) => !isSoldOut)
    .sort((one, other) => minutesOf(one.journey) - minutesOf(other.journey));
  return offers.map((offer) => ({ ...offer, isFastest: offer === fastest }));
}

/** Whether these seats are offered. */
export const holds = ({ cabins }: Offer, { cabin, entitlement }: Omit<Choice, 'journey'>) =>
  !!cabins[cabin]?.isAvailable && cabins[cabin][entitlement];
