import { picture } from '../../core/pictures.routes.ts';
import type { Routes } from '../../feature.ts';
import { amenities } from '../amenities.ts';
import { findHotel } from '../catalogue.ts';
import { idsOf } from '../ids.ts';
import { categoryOf, reviewCategories } from '../summary.ts';

/** One hotel, whatever the stay. */
export const hotelDetails: Routes = (api) => {
  api.get('/api/v1/hotels/:id.json', (request) => {
    const hotel = findHotel((request.params as { id: string }).id);
    const { place, quarter, rating } = hotel;
    const [city, ...region] = place.name.split(', ');
    return {
      orvo: hotel.orvo,
      hotel_id: idsOf(hotel).id,
      name: hotel.name,
      star_rating: hotel.stars,
      address: quarter.name,
      city,
      state: region.length > 1 ? region[0] : '',
      country: place.countryCode,
      lat: hotel.latitude,
      lng: hotel.longitude,
      images: hotel.pictures.map((name) => ({ url: picture(request, name) })),
      amenities: hotel.amenities.map((id) => ({ name: amenities.get(id), description: amenities.get(id) })),
      ratings: rating && {
        guest: {
          overallRating: { overall: rating, count: hotel.reviews, overallCategory: categoryOf(rating) },
        },
      },
      meta: { summary: { review_rating_categories: reviewCategories } },
      location_description: `<p>In ${quarter.name}, ${place.name}.</p>`,
      property_information:
        'Tiled rooms on five quiet floors, two minutes from the tram and the ferries, with a pool on the roof ' +
        'that stays open until midnight.',
      checkin_time: '3:00 PM',
      checkout_time: '11:00 AM',
    };
  });
};
