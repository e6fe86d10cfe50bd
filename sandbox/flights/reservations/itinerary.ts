/*
 * Turns a reservation into the answer that the trips show. Its tickets, one for a passenger on a
 * flight, are grouped by segment, and each group becomes one flight with its passengers, fares and
 * load keys. Listings and bookings then part: a listing gives a state and a plain list of
 * segments, a booking gives its segments by confirmation code, along with passes, allotment and
 * company authorization. Nothing here changes the reservation.
 */
import dayjs from 'dayjs';
import { daysBetween } from '../../core/days.ts';
import { hoursAndMinutes, minutesBetween, type FlightEnd } from '../flight.ts';
import { loadKeysOf } from '../load-key.ts';
import { flyingAmong } from '../passengers.ts';
import { PRIORITY } from '../stand-by-list.ts';
import { tellingOf } from '../telling.ts';
import type { Reservation } from './reservations.ts';
import { ticketsOf, type Ticket } from './tickets.ts';

/** What some airlines tell whoever flies stand-by. */
const listingInstructions: Record<string, string | undefined> = {
  TL:
    '<p>Check in at the airport, <b>two hours</b> before your flight.</p>' +
    '<ul><li>Bring your badge.</li><li>Wait at the gate until your name is called.</li></ul>',
  HA: '<p>Your seat is given at the gate. Dress as for work.</p>',
};

/** All ways cost the same but for a cent, and together what was paid for the flights. */
function fareOf(reservation: Reservation, { way, passengerId }: Ticket): string {
  const { authorization, payment, flights, passengers } = reservation;
  // A company doesn't tell what it pays.
  if (!payment || authorization) return '';
  // Whoever is only named on the reservation has no share in the fare.
  const people = flyingAmong(passengers).length;
  // Insurance is part of the payment but not of any fare.
  const cents = payment.cents - (payment.insurance?.cents ?? 0);
  // Counts the shares from 0, way by way. This needs passenger ids that run from 1 without gaps
  // among those who fly.
  const place = way * people + Number(passengerId) - 1;
  // Adding the place before rounding down spreads the odd cents without losing any: 100 cents in
  // three shares give 0.33, 0.33 and 0.34.
  return (Math.floor((cents + place) / (flights.length * people)) / 100).toFixed(2);
}

/**
 * The ticket number pads the reservation's id to eight digits: 71011 and passenger 1 give
 * 7219000710111. An entityId goes only to passengers whose id is all digits, since those added by
 * name have the name as their id. The employee gets none either.
 */
function passengerAnswer(reservation: Reservation, ticket: Ticket) {
  const { passengerId, passenger, flight, choice, status } = ticket;
  const { id, type, firstName, lastName } = passenger;
  return {
    passengerId,
    firstname: firstName,
    lastname: lastName,
    ticketNumber: `7219${reservation.id.padStart(8, '0')}${passengerId}`,
    ticketStatus: status,
    // The last flight tells that of the whole way.
    price: flight === choice.journey.at(-1) ? fareOf(reservation, ticket) : '',
    boardingPriority: choice.entitlement === 'SA' ? PRIORITY : '',
    // Buddies have none.
    ...(type !== 'EM' && /^\d+$/.test(id) && { entityId: id }),
  };
}

/** There are two forms. */
const dateOf = ({ day, time }: FlightEnd, tool: string) =>
  tool === 'listing' ? `${day} ${time}:00` : dayjs(`${day}T${time}`).format('ddd DD MMM YY hh:mm A');

/** A flight, told by all tickets for it. */
function segmentAnswer(reservation: Reservation, tickets: Ticket[]) {
  const { id, tool, odd } = reservation;
  // The first ticket speaks for the whole group, so all of them must be for the same segment, and
  // the group can't be empty.
  const [{ segmentId, pnr, requestId, way, flight, choice, bond }] = tickets;
  const { airline, number, departure, arrival, aircraft } = flight;
  // Looks for the flight by identity, so it must be the very object in the journey: a copy would
  // give -1, and the first flight would count as the next. After the last flight there is none,
  // and the layover stays empty.
  const next = choice.journey[choice.journey.indexOf(flight) + 1];
  return {
    pnr,
    reservationId: id,
    reservationRequestId: requestId,
    segmentId,
    airlineCode: airline,
    flightNumber: number,
    aircraftType: aircraft.type,
    departureAirportCode: departure.airport.code,
    arrivalAirportCode: arrival.airport.code,
    departureLocation: departure.airport.city,
    arrivalLocation: arrival.airport.city,
    departureCity: departure.airport.city,
    arrivalCity: arrival.airport.city,
    departureDate: dateOf(departure, tool),
    arrivalDate: dateOf(arrival, tool),
    dayDifference: String(daysBetween(departure.day, arrival.day)),
    layoverTime: next ? hoursAndMinutes(minutesBetween(arrival, next.departure)) : '',
    iet: bond === 'iet',
    noSplit: bond === 'noSplit',
    carriersPreventModification: !!odd?.isUnchangeable,
    listingInstructions: listingInstructions[airline] ?? '',
    showFlightLoad: !flight.odd?.hidesLoads,
    showWaitList: tellingOf(airline) !== 'never',
    ...loadKeysOf(flight),
    bookingClass: choice.cabin,
    segmentGroup: way + 1,
    groupAmount: choice.journey.length,
    passengers: tickets.map((ticket) => passengerAnswer(reservation, ticket)),
  };
}

/**
 * Cancelled goes before closed. Otherwise the first ticket decides for the whole listing, so it is
 * closed once that ticket is no longer open.
 */
function stateOf({ isCancelled, odd }: Reservation, tickets: Ticket[]): string {
  if (isCancelled) return 'Cancelled';
  return odd?.isClosed || tickets[0].status !== 'Open' ? 'Closed' : 'Open';
}

/** A reservation as the trips show it. */
export function itineraryAnswer(reservation: Reservation) {
  const { pnr, tool, allotment, authorization, odd } = reservation;
  const tickets = ticketsOf(reservation);
  // A Set keeps the order in which ids first appear, so the segments follow the order of the
  // tickets.
  const segments = [...new Set(tickets.map(({ segmentId }) => segmentId))].map((id) =>
    segmentAnswer(
      reservation,
      tickets.filter(({ segmentId }) => segmentId === id),
    ),
  );
  if (tool === 'listing') {
    // Numbered from 1 among those who fly, which is also how fareOf reads a passenger's id.
    const passengers = flyingAmong(reservation.passengers).map(({ firstName, lastName }, index) => ({
      passengerId: String(index + 1),
      firstName,
      lastName,
    }));
    return { pnrDetails: { state: stateOf(reservation, tickets), pnr, segments, passengers } };
  }
  // The employee here is the one the authorization names, not the reservation's own field.
  const account = authorization?.employee.record.account;
  // Once the first flight is flown, no change is offered for the rest. In pnrDetails, segments
  // that share a code set the same entry again with the same list, so there is one entry for each
  // code, and later ways under another code get their own. Parts that are undefined drop out of
  // the JSON.
  return {
    configs: { showCancel: true, showModify: tickets[0].status !== 'Flown' },
    ftpUsed: odd?.passes,
    transportingNonRefundable: odd?.keepsFees,
    ...(allotment && {
      allotmentName: allotment.name,
      allotmentsUsed: allotment.count,
      confirmedDiscount: allotment.isConfirmedDiscount,
    }),
    ...(authorization &&
      account && {
        authorizationInformation: {
          employeeAirlineCode: account.airlineCode,
          employeeNumber: account.employeeNumber,
          hash: authorization.ssoKey,
          transportingAirlineCode: authorization.carrier,
        },
      }),
    pnrDetails: Object.fromEntries(
      segments.map(({ pnr }) => [pnr, segments.filter((segment) => segment.pnr === pnr)]),
    ),
  };
}
