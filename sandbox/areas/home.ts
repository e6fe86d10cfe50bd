import { fields, filled, text } from '../server/fields.ts';
import { day } from '../world/days.ts';
import { nearest } from '../world/nearest.ts';
import { places } from '../world/places.ts';
import type { Area } from './area.ts';
import { picture } from './pictures.ts';

const regions = [...new Set(places.map(({ region }) => region))];

/** What the home tab shows: recent searches and views, cards, deals, campaigns. */
export const home: Area = (api) => {
  api.get('/api/v1/recent_hotel_searches.json', (request) => ({
    data: request.session.member.hotelSearches.map((search) => ({
      ...search,
      image: picture(request, search.picture).slice(2),
    })),
  }));

  api.delete('/api/v1/recent_hotel_searches.json', (request) => {
    const { destination } = fields(request.query, { destination: filled });
    const { member } = request.session;
    member.hotelSearches = member.hotelSearches.filter((search) => search.destination !== destination);
    return {};
  });

  api.get('/api/v1/recent_car_searches.json', () => ({
    data: [
      {
        id: 1,
        age: 30,
        country: 'US',
        pick_up_location: 'Miami International Airport',
        pick_up_location_id: 'MIA',
        drop_off_location: 'Miami International Airport',
        drop_off_location_id: 'MIA',
        pick_up_IsoDate: `${day(20)}T10:00:00`,
        drop_off_IsoDate: `${day(24)}T10:00:00`,
        pick_up_datetime: `${day(20)}T10:00:00`,
        drop_off_datetime: `${day(24)}T10:00:00`,
      },
    ],
  }));

  api.get('/api/v1/recent_hotel_views.json', (request) => ({
    data: [
      ['Casa do Miradouro', 'Lisbon, Portugal', 'oldtown-dawn', 4],
      ['Hotel Sol y Palma', 'Cancún, Mexico', 'pool-day', 5],
    ].map(([name, destination, image, ratings], index) => ({
      hotel_id: `011H${index + 1}`,
      displayable_id: `H${index + 1}`,
      name,
      ratings,
      destination,
      checkin: day(21),
      checkout: day(25),
      rooms: 1,
      travelers: '2',
      currency: 'USD',
      image: picture(request, String(image)).slice(2),
    })),
  }));

  api.get('/api/v2/trending/destinations', (request) => {
    const { latitude, longitude, limit } = fields(request.query, {
      latitude: text,
      longitude: text,
      limit: text,
    });
    return nearest(places, Number(latitude), Number(longitude))
      .slice(0, Number(limit))
      .map(({ name, latitude, longitude, countryCode }) => ({
        name,
        latitude,
        longitude,
        countryCode,
        locationType: 'city',
      }));
  });

  api.get('/api/v1/hotels/deal_destinations.json', (request) =>
    regions.map((region) => ({
      region,
      destinations: places
        .filter((place) => place.region === region)
        .map((place, index) => ({
          destination_name: place.name,
          destination_image: picture(request, place.picture),
          total_result_count: 40 + 13 * index,
          rate: 89 + 12 * index,
          lat: place.latitude,
          lng: place.longitude,
        })),
    })),
  );

  api.get('/api/v1/hotels/destinations.json', (request) => {
    const { latitude, longitude } = fields(request.query, { latitude: text, longitude: text });
    return nearest(places, Number(latitude), Number(longitude))
      .slice(0, 1)
      .map((place) => ({ image: picture(request, place.picture) }));
  });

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

  api.get('/api/v1/insurance_plans/3', () => ({ display_price: 12.5, price: 12.5 }));

  api.get('/api/v1/gamification/campaigns', () => []);
  api.get('/api/v1/gamification/campaigns/getUserStats', () => ({ value: 0, metadata: { target: 1000 } }));
};
