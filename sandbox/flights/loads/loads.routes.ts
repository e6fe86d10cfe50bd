/*
 * Tells how many seats are free in the cabin that a load key names. The GET route reads the key
 * and either answers at once or issues a ticket, which the POST route polls until the load comes
 * with it. Both settle the tool and check the invitation first, and both work on the seats and
 * tickets kept in world.flights.
 */
import type { Routes } from '../../feature.ts';
import { fields, filled, oneOf } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { loadKeyOf, readLoadKey } from '../load-key.ts';
import type { Seats } from '../seats.ts';
import { tellingOf } from '../telling.ts';
import { checkInvitation, toolOf } from '../tools.ts';
import type { AskedLoad } from './load-tickets.ts';

/** The free seats as the airline tells them. */
function loadAnswer({ flight, cabin }: Pick<AskedLoad, 'flight' | 'cabin'>, seats: Seats) {
  const answer = { id: loadKeyOf(flight, cabin), value: '', description: '' };
  // A flight that hides its loads counts as 'never', whatever its airline tells of others.
  switch (flight.odd?.hidesLoads ? 'never' : tellingOf(flight.airline)) {
    case 'never':
      return { ...answer, value: 'N/A' };
    case 'percent':
      return { ...answer, description: `${seats.percentFree(flight, cabin)}% seats available` };
    default: {
      // The number of free seats can be below zero and is told as it is, such as -7/168.
      const value = `${seats.free(flight, cabin)}/${flight.aircraft.seats[cabin]}`;
      return { ...answer, value, encryptedFlightLoad: Buffer.from(value).toString('base64') };
    }
  }
}

/**
 * Tickets come as a JSON object that maps each id to itself, such as {"T1":"T1"}. An empty object
 * or an unequal pair is refused with 400.
 */
function idsIn(tickets: string): string[] {
  const ids = Object.entries(JSON.parse(tickets));
  if (ids.length && ids.every(([id, value]) => id === value)) return ids.map(([id]) => id);
  throw new Refusal({ error: 'These are no tickets.' }, 400);
}

/** The free seats of a cabin, at once or by a ticket. */
export const loads: Routes = (api) => {
  api.get('/flights/:toolKey/flight_loads/:loadKey.json', (request) => {
    const { params, query, session, world } = request;
    const tool = toolOf(request);
    checkInvitation(request, query);
    const load = readLoadKey((params as { loadKey: string }).loadKey);
    if (!load) throw new Refusal({ error: 'There is no such flight.' }, 404);
    if (!load.flight.odd?.ticket) return [loadAnswer(load, world.flights.seats)];
    return { ticket: world.flights.loadTickets.issue({ ...load, tool, member: session.member }) };
  });

  api.post('/flights/:toolKey/flight_loads/flight_load_by_tickets.json', (request) => {
    const { body, session, world } = request;
    const tool = toolOf(request);
    checkInvitation(request, body);
    const { tickets } = fields(body, { tickets: filled, act: oneOf('checkFlightLoad') });
    const answers = idsIn(tickets).map((id) => {
      const { status, load } = world.flights.loadTickets.poll(id, { tool, member: session.member });
      // Until the poll gives a load, response stays undefined and drops out of the JSON.
      return [id, { status, response: load && [loadAnswer(load, world.flights.seats)] }];
    });
    return { tickets: Object.fromEntries(answers) };
  });
};
