import { day } from '../core/days.ts';
import { picture } from '../core/pictures.routes.ts';
import type { Routes } from '../feature.ts';
import { hotelCalled } from '../hotels/catalogue.ts';
import { idsOf } from '../hotels/ids.ts';
import { priceOf } from '../hotels/rates.ts';

/** What the home tab offers this member. */
export const cards: Routes = (api) => {
  api.get('/api/v2/need_a_room_card.json', () => ({
    id: 1,
    city: 'Lisbon',
    airport_code: 'LIS',
    estimated_checkin: day(10),
    estimated_checkout: day(13),
  }));

  api.get('/api/v2/abandon_hotel_card.json', (request) => {
    const hotel = hotelCalled('Hotel Ribeira Nova');
    const stay = { checkin: day(17), checkout: day(21), guests: ['2'] };
    const { rate, totalCost } = priceOf(hotel, stay);
    return {
      hotel_name: hotel.name,
      hotel_image: picture(request, hotel.pictures[0]),
      hotel_price: rate,
      hotel_total_cost: totalCost,
      city: 'Lisbon',
      checkin_date: stay.checkin,
      checkout_date: stay.checkout,
      checkout_url: `?id=${idsOf(hotel).id}&room_id=011R1&rooms=1&guests[]=%5B2%5D`,
    };
  });

  api.get('/api/v1/rci/redirect.json', (request) => ({
    redirect_to: `${request.protocol}://${request.host}/outside/weekly-rentals`,
  }));
};
