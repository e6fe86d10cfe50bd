import type { Outbox } from '../../core/outbox.ts';
import { Refusal } from '../../server/refusal.ts';
import { inWords } from '../booking/confirmation.ts';
import type { Reservation } from '../booking/reservations.ts';
import { isInTime, lastOf } from '../connections.ts';
import { flyingAmong } from '../passengers.ts';
import { ALL_DAY, type Choice, type FlightSearch } from '../results/flight-search.ts';
import type { Searches } from '../results/searches.ts';
import type { Seats } from '../seats.ts';

/** The app has these texts under keys. */
const refused = (reason: string) => new Refusal({ error: `flights.booking.errors.${reason}` });

/** Reservations that are being changed: each by a search, which holds their flights until others are chosen. */
export class Changes {
  private readonly searches: Searches;
  private readonly seats: Seats;

  constructor(searches: Searches, seats: Seats) {
    this.searches = searches;
    this.seats = seats;
  }

  /** Begun again, a change starts from the flights that are booked. */
  begin(reservation: Reservation, member = reservation.member): FlightSearch {
    this.cancel(reservation);
    const { employee, passengers, flights } = reservation;
    const isListing = reservation.tool === 'listing';
    return this.searches.begin({
      member,
      employee,
      tool: isListing ? 'listing' : 'ticketing',
      passengers,
      segments: flights.map((chosen) => ({
        from: chosen.journey[0].departure.airport,
        to: lastOf(chosen.journey).arrival.airport,
        day: chosen.journey[0].departure.day,
        window: ALL_DAY,
        // A listing is made anew.
        chosen: isListing ? undefined : chosen,
      })),
      airlines: [...new Set(flights.flatMap(({ journey }) => journey.map(({ airline }) => airline)))],
      change: reservation,
    });
  }

  private of(reservation: Reservation): FlightSearch | undefined {
    return this.searches.all.find(({ wishes }) => wishes.change === reservation);
  }

  cancel(reservation: Reservation): void {
    const search = this.of(reservation);
    if (search) this.searches.end(search);
  }

  complete(reservation: Reservation, outbox: Outbox): void {
    const search = this.of(reservation);
    // A listing is booked anew.
    if (!search?.changesTicket) throw refused('ModifyError');
    const flights = search.choices;
    const isTooEarly = ({ journey }: Choice, index: number) =>
      index > 0 && !isInTime(journey, flights[index - 1].journey);
    if (flights.some(isTooEarly)) throw refused('ModifyWrongOrder');

    const count = flyingAmong(reservation.passengers).length;
    this.seats.takeAll(reservation.flights, -count);
    this.seats.takeAll(flights, count);
    reservation.flights = flights;
    this.searches.end(search);
    outbox.send({
      kind: 'mail',
      to: reservation.email,
      subject: `Your trip ${reservation.pnr} has changed`,
      text: `You now fly on ${flights.map(inWords).join('; ')}.`,
    });
  }
}
