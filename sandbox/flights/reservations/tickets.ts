import type { Flight } from '../flight.ts';
import { flyingAmong, type Passenger } from '../passengers.ts';
import type { Choice } from '../results/flight-search.ts';
import type { Reservation } from './reservations.ts';

/** Takes one passenger onto one flight. */
export interface Ticket {
  /** Of the flight: "2-1" is the first one of the second way. */
  segmentId: string;
  passengerId: string;
  pnr: string;
  /** Of what was booked under this code. */
  requestId: string;
  /** From 0. */
  way: number;
  flight: Flight;
  choice: Choice;
  passenger: Passenger;
  status: 'Open' | 'Checkin' | 'Flown' | 'Refund';
  /** It is given back by all travelers or by none. The API has two names for it. */
  bond?: 'iet' | 'noSplit';
}

/** Names a ticket within its reservation. */
export const idOf = ({ segmentId, passengerId }: Ticket) => `${segmentId} ${passengerId}`;

export const isOpen = ({ status }: Ticket) => status === 'Open' || status === 'Checkin';

const hasLeft = ({ departure }: Flight) => departure.moment < Date.now();

/** In the order of the flights. */
export function ticketsOf(reservation: Reservation): Ticket[] {
  const { id, odd, flights, passengers, refunded = [] } = reservation;
  return flights.flatMap((choice, way) => {
    const pnr = (way && odd?.laterPnr) || reservation.pnr;
    return choice.journey.flatMap((flight, leg) =>
      flyingAmong(passengers).map((passenger, person): Ticket => {
        const ticket = {
          segmentId: `${way + 1}-${leg + 1}`,
          passengerId: String(person + 1),
          pnr,
          requestId: `${id}-${pnr}`,
          way,
          flight,
          choice,
          passenger,
          bond: way === flights.length - 1 ? odd?.bondOfLast : undefined,
          // Who has begun a way is checked in for the rest of it.
          status: hasLeft(flight) ? 'Flown' : hasLeft(choice.journey[0]) ? 'Checkin' : 'Open',
        } as const;
        return refunded.includes(idOf(ticket)) ? { ...ticket, status: 'Refund' } : ticket;
      }),
    );
  });
}

/** Nobody flies any more. */
export const isGivenUp = (reservation: Reservation) =>
  reservation.isCancelled || ticketsOf(reservation).every(({ status }) => status === 'Refund');
