/*
 * Answers the requests to list, add and remove a member's watched hotel stays. Adding checks the
 * form, finds the hotel in the catalogue and stores the stay without a price. Listing works the
 * price out afresh for each watcher through `quoteOf` and `historyOf`. The lists live in the
 * world's watchlist under the session's member, so a request reaches only that member's own
 * watchers.
 */
import type { FastifyRequest } from 'fastify';
import { bookable } from '../core/currencies.ts';
import { day } from '../core/days.ts';
import { cityOf } from '../core/places.ts';
import type { Routes } from '../feature.ts';
import { catalogue } from '../hotels/catalogue.ts';
import { idsOf, longIdOf } from '../hotels/ids.ts';
import { firstPicture } from '../hotels/pictures.ts';
import { guestsOfRoom } from '../hotels/rates.ts';
import { accommodationOf } from '../hotels/search-answer.ts';
import { date, fields, filled, listOf, nullable, number, optional, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { historyOf, quoteOf, type WatchedStay } from './watched-stay.ts';
import type { Watcher } from './watchers.ts';

function answerOf(watcher: Watcher<WatchedStay>, request: FastifyRequest) {
  const { id, hotel, checkin, checkout, guests } = watcher;
  const currency = bookable(request.session.member.record.member.currency);
  // `quoteOf` runs once more below, since `room_latest_rate` is in US dollars whatever the
  // member's currency is, while the display rate, the total and the history are in that currency.
  // Where no room was chosen, the room fields are those of the first one.
  const { room, rate, totalCost, isAvailable } = quoteOf(watcher, currency);
  return {
    id,
    orvo: hotel.orvo,
    hotel_id: longIdOf(hotel),
    hotel_displayable_id: idsOf(hotel).displayable_id,
    hotel_name: hotel.name,
    hotel_city: cityOf(hotel.place.name),
    hotel_star_rating: hotel.stars,
    hotel_thumbnail: firstPicture(hotel, request),
    accommodation_type: accommodationOf(hotel),
    room_id: room?.room_id,
    room_type: room?.type,
    room_latest_rate: quoteOf(watcher, 'USD').rate,
    room_latest_display_rate: rate,
    room_total_cost: totalCost,
    room_display_currency: currency,
    checkin,
    checkout,
    guests,
    rooms: guests.length,
    prices: historyOf(watcher, rate),
    state: isAvailable ? 'available' : 'unavailable',
    watch_all_rooms: watcher.room === undefined,
  };
}

/**
 * No status is given here, and the spec expects such a refusal to go out as 422.
 */
const invalid = (reason: string) =>
  new Refusal({ error_code: 'InvalidWatcher', error_description: `This can't be watched: ${reason}.` });

export const hotelWatchers: Routes = (api) => {
  api.get('/api/v1/hotels/watchers.json', (request) => {
    const { session, world } = request;
    const data = world.watchlist.hotels.of(session.member).map((watcher) => answerOf(watcher, request));
    return { data, meta: { total: data.length } };
  });

  api.post('/api/v1/hotels/watchers.json', ({ body, session: { member }, world: { watchlist } }) => {
    // Address, city and `display_rate` must be there but are not kept.
    const form = fields(body, {
      address: filled,
      city: filled,
      checkin: date,
      checkout: date,
      display_rate: number,
      guests: listOf(guestsOfRoom),
      rooms: number,
      hotel_id: filled,
      orvo: optional(nullable(number)),
      hotel_name: filled,
      hotel_service_id: filled,
      hotel_image: optional(text),
      rating: optional(number),
    });
    const { checkin, checkout, guests } = form;
    // A hotel with an `orvo` number is found by that alone: 77 must be sent as "00077", and the
    // hotel's other id finds nothing.
    const hotel = catalogue.find(
      (hotel) => form.hotel_id === (hotel.orvo ? `000${hotel.orvo}` : idsOf(hotel).id),
    );
    // A null `orvo` counts as none.
    if (!hotel || hotel.name !== form.hotel_name || (form.orvo ?? undefined) !== hotel.orvo) {
      throw invalid('there is no such hotel');
    }
    // Somewhere the day may not have begun yet.
    if (checkin < day(0) || checkout <= checkin) throw invalid('these are no days to come');
    if (guests.length !== form.rooms) throw invalid('each room needs its guests');
    // Without a `room` all rooms are watched, and one check makes a history of one price, today's.
    watchlist.hotels.add(member, { hotel, checkin, checkout, guests, checks: 1 });
    return {};
  });

  api.delete('/api/v1/hotels/watchers/:id.json', ({ params, session: { member }, world: { watchlist } }) => {
    // An id that is no number becomes NaN, which equals no id, so it is refused like an unknown
    // one.
    watchlist.hotels.remove(member, Number((params as { id: string }).id));
    return {};
  });
};
