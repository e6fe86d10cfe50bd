/*
 * Answers, just before a choice, whether the seats named by the keys in the query are still free.
 * Both routes decode the keys with seatsIn and count seats in the world of the request, without
 * changing anything. A flight marked as gone fails in one route only, so either check can be the
 * one that finds it taken.
 */
import type { Routes } from '../../feature.ts';
import { fields, filled } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { readLoadKey } from '../load-key.ts';
import { toolOf } from '../tools.ts';

export const SEATS_GONE = 'These seats have just been taken. Please choose others.';

/** The seats that such a query names. */
function seatsIn(query: unknown) {
  const { load_keys_base64 } = fields(query, { load_keys_base64: filled });
  // The decoded text holds one key for each flight, joined by "|". A single unreadable key refuses
  // the whole request.
  const keys = Buffer.from(load_keys_base64, 'base64').toString().split('|');
  return keys.map((key) => {
    const load = readLoadKey(key);
    if (!load) throw new Refusal({ error: `There is no such flight: ${key}` }, 400);
    return load;
  });
}

/** Whether seats are still free, just before they are chosen. */
export const checks: Routes = (api) => {
  api.get('/flights/:toolKey/check_available.json', (request) => {
    toolOf(request);
    const { seats } = request.world.flights;
    const isAvailable = seatsIn(request.query).every(
      ({ flight, cabin }) => flight.odd?.gone !== 'first' && seats.free(flight, cabin) > 0,
    );
    return { isAvailable, ...(!isAvailable && { error: SEATS_GONE }) };
  });

  api.get('/flights/:toolKey/check_flight_load_availability.json', (request) => {
    toolOf(request);
    const { seats } = request.world.flights;
    // One answer for each key, in their order; a single 'N' makes the whole journey unavailable.
    const info = seatsIn(request.query).map(({ flight, cabin }) => ({
      PsAvailable: flight.odd?.gone !== 'second' && seats.free(flight, cabin) > 0 ? 'Y' : 'N',
    }));
    const isAvailable = info.every(({ PsAvailable }) => PsAvailable === 'Y');
    return { isAvailable, info, ...(!isAvailable && { error: SEATS_GONE }) };
  });
};
