import { picture } from '../core/pictures.routes.ts';
import type { Routes } from '../feature.ts';
import { idsOf } from '../hotels/ids.ts';
import { cityOf } from '../hotels/localities.ts';
import { nightsOf } from '../hotels/rates.ts';

export const hotelStays: Routes = (api) => {
  api.get('/api/v1/hotels/itineraries/:id.json', (request) => {
    const { id } = request.params as { id: string };
    const stay = request.world.trips.hotelStays.find(id, request.session.member);
    const { hotel, room, costs } = stay;
    const [image] = hotel.pictures;
    return {
      itinerary_id: stay.id,
      orvo: hotel.orvo,
      hotel_id: idsOf(hotel).id,
      hotel_name: hotel.name,
      hotel_address: hotel.address,
      hotel_city: cityOf(hotel.place),
      hotel_country: hotel.place.countryCode,
      hotel_image: image && picture(request, image),
      start_date: stay.checkin,
      end_date: stay.checkout,
      nights: nightsOf(stay),
      booking_currency: costs.currency,
      subtotal: room.subtotal,
      taxes_and_fees: room.taxes_and_fees,
      total: room.total,
      total_usd: room.source_prices.total,
      total_cost: room.total_cost,
      payment_date: room.payment_date,
      credit_applied: costs.credit,
      insured: costs.insurance > 0,
      insurance_cost: costs.insurance,
    };
  });
};
