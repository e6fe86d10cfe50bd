import { day } from '../core/days.ts';
import type { Routes } from '../feature.ts';
import { catalogue } from '../hotels/catalogue.ts';
import { idsOf, longIdOf } from '../hotels/ids.ts';
import { guestsOfRoom } from '../hotels/rates.ts';
import { date, fields, filled, listOf, nullable, number, optional, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { HotelWatcher } from './hotel-watchers.ts';

const answerOf = ({ id, hotel, checkin, checkout, guests }: HotelWatcher) => ({
  id,
  orvo: hotel.orvo,
  hotel_id: longIdOf(hotel),
  hotel_name: hotel.name,
  checkin,
  checkout,
  guests,
  rooms: guests.length,
});

const invalid = (reason: string) =>
  new Refusal({ error_code: 'InvalidWatcher', error_description: `This can't be watched: ${reason}.` });

export const hotelWatchers: Routes = (api) => {
  api.get('/api/v1/hotels/watchers.json', ({ session: { member }, world: { watchlist } }) => {
    const data = watchlist.hotels.of(member).map(answerOf);
    return { data, meta: { total: data.length } };
  });

  api.post('/api/v1/hotels/watchers.json', ({ body, session: { member }, world: { watchlist } }) => {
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
    const hotel = catalogue.find(
      (hotel) => form.hotel_id === (hotel.orvo ? `000${hotel.orvo}` : idsOf(hotel).id),
    );
    if (!hotel || hotel.name !== form.hotel_name || (form.orvo ?? undefined) !== hotel.orvo) {
      throw invalid('there is no such hotel');
    }
    // Somewhere the day may not have begun yet.
    if (checkin < day(0) || checkout <= checkin) throw invalid('these are no days to come');
    if (guests.length !== form.rooms) throw invalid('each room needs its guests');
    watchlist.hotels.add(member, { hotel, checkin, checkout, guests });
    return {};
  });

  api.delete('/api/v1/hotels/watchers/:id.json', ({ params, session: { member }, world: { watchlist } }) => {
    watchlist.hotels.remove(member, Number((params as { id: string }).id));
    return {};
  });
};
