import type { Routes } from '../feature.ts';
import { idsOf } from '../hotels/ids.ts';
import { cityOf } from '../hotels/localities.ts';
import { firstPicture } from '../hotels/pictures.ts';
import { nightsOf } from '../hotels/rates.ts';
import { fields, oneOf } from '../server/fields.ts';
import type { HotelStay } from './hotel-stays.ts';
import { halfOf, pageOf, referrerOf, tripsInOrder } from './trip-list.ts';

const datesOf = ({ checkin, checkout }: HotelStay) => [checkin, checkout] as const;

export const hotelStays: Routes = (api) => {
  api.get('/api/v2/hotels/reservations.json', (request) => {
    const { query, session, world } = request;
    const { member } = session;
    const { hotelStays, sharedItineraries } = world.trips;
    const { isPast, key } = halfOf(query, 'past');
    fields(query, { pnr: oneOf(''), segment: oneOf(isPast ? undefined : 'future') });

    const own = hotelStays.all.filter((stay) => stay.member === member);
    const shared = hotelStays.all.filter(
      (stay) => stay.member !== member && sharedItineraries.hasJoined(stay.id, member),
    );
    // Each kind has pages of its own, which come together.
    const page = [own, shared].flatMap((stays) => pageOf(tripsInOrder(stays, isPast, datesOf), query));
    const data = tripsInOrder(page, isPast, datesOf).map((stay) => ({
      itineraryId: stay.id,
      hotelName: stay.hotel.name,
      hotelImage: firstPicture(stay.hotel, request),
      destination: cityOf(stay.hotel.place),
      startDate: stay.checkin,
      endDate: stay.checkout,
      referrer: referrerOf(stay.member, member),
    }));
    return { [key]: { data } };
  });

  api.get('/api/v1/hotels/itineraries/:id.json', (request) => {
    const { id } = request.params as { id: string };
    const { hotelStays, sharedItineraries } = request.world.trips;
    const { member } = request.session;
    const stay = hotelStays.find(id, member, sharedItineraries.hasJoined(id, member));
    const { hotel, room, costs } = stay;
    return {
      itinerary_id: stay.id,
      shared: stay.member !== member,
      orvo: hotel.orvo,
      hotel_id: idsOf(hotel).id,
      hotel_name: hotel.name,
      hotel_address: hotel.address,
      hotel_city: cityOf(hotel.place),
      hotel_country: hotel.place.countryCode,
      hotel_image: firstPicture(hotel, request),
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
