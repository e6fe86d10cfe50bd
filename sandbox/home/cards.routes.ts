/*
 * Answers for three cards: a room offer looked up by member, the room last taken to the checkout,
 * and a redirect to a page on the same host. The first two give an empty object when there is
 * nothing for the member.
 */
import { cityOf } from '../core/places.ts';
import type { Routes } from '../feature.ts';
import { idsOf } from '../hotels/ids.ts';
import { firstPicture } from '../hotels/pictures.ts';
import { chosenRoom } from '../hotels/rooms/rooms.ts';

/** What the home tab offers this member. An empty answer is no card. */
export const cards: Routes = (api) => {
  api.get(
    '/api/v2/need_a_room_card.json',
    ({ session: { member }, world: { home } }) => home.roomOffers.get(member) ?? {},
  );

  api.get('/api/v2/abandon_hotel_card.json', (request) => {
    const abandoned = request.world.home.abandonedRooms.of(request.session.member);
    if (!abandoned) return {};
    const { hotel, stay, roomId } = abandoned;
    // Only the room's id was remembered, so its price is looked up again, in dollars whatever
    // currency was used before.
    const room = chosenRoom(hotel, stay, 'USD', roomId);
    if (!room) return {};
    // Rooms for `2` and `1,5` become `[2|1,5]`, encoded to stay one value.
    const guests = encodeURIComponent(`[${stay.guests.join('|')}]`);
    return {
      hotel_name: hotel.name,
      hotel_image: firstPicture(hotel, request),
      hotel_price: room.display_rate,
      hotel_total_cost: room.total_cost,
      city: cityOf(hotel.place.name),
      checkin_date: stay.checkin,
      checkout_date: stay.checkout,
      checkout_url: `?id=${idsOf(hotel).id}&room_id=${roomId}&rooms=${stay.guests.length}&guests[]=${guests}`,
    };
  });

  api.get('/api/v1/rci/redirect.json', (request) => ({
    redirect_to: `${request.protocol}://${request.host}/outside/weekly-rentals`,
  }));
};
