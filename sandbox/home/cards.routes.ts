import { day } from '../core/days.ts';
import { picture } from '../core/pictures.routes.ts';
import type { Routes } from '../feature.ts';

/** Offers and campaigns. */
export const cards: Routes = (api) => {
  api.get('/api/v2/need_a_room_card.json', () => ({
    id: 1,
    city: 'Lisbon',
    airport_code: 'LIS',
    estimated_checkin: day(10),
    estimated_checkout: day(13),
  }));

  api.get('/api/v2/abandon_hotel_card.json', (request) => ({
    hotel_name: 'Hotel Ribeira Nova',
    hotel_image: picture(request, 'pool-dusk'),
    hotel_price: 118,
    hotel_total_cost: 472,
    city: 'Lisbon',
    checkin_date: day(17),
    checkout_date: day(21),
    checkout_url: '?id=011H1&room_id=011R1&rooms=1&guests[]=%5B2%5D',
  }));

  api.get('/api/v1/rci/redirect.json', (request) => ({
    redirect_to: `${request.protocol}://${request.host}/outside/weekly-rentals`,
  }));

  api.get('/api/v1/gamification/campaigns', () => []);
  api.get('/api/v1/gamification/campaigns/getUserStats', () => ({ value: 0, metadata: { target: 1000 } }));
};
