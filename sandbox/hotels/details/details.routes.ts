/*
 * Serves the page of one hotel, found by any of its ids, with its address, pictures, amenities,
 * rating and long texts. An unknown id ends in the 404 of the lookup.
 */
import type { Routes } from '../../feature.ts';
import { findHotel } from '../catalogue.ts';
import { idsOf } from '../ids.ts';
import { townOf } from '../localities.ts';
import { galleryOf } from '../pictures.ts';
import { categoryOf, reviewCategories } from '../summary.ts';
import { amenitiesOf, descriptionsOf } from './descriptions.ts';

/** One hotel, whatever the stay. */
export const hotelDetails: Routes = (api) => {
  api.get('/api/v1/hotels/:id.json', (request) => {
    const hotel = findHotel((request.params as { id: string }).id);
    // Some hotels have no rating. Then the ratings are undefined and missing from the JSON,
    // instead of an average with no reviews behind it.
    const { rating } = hotel;
    return {
      orvo: hotel.orvo,
      hotel_id: idsOf(hotel).id,
      name: hotel.name,
      star_rating: hotel.stars,
      address: hotel.address,
      ...townOf(hotel.place),
      lat: hotel.latitude,
      lng: hotel.longitude,
      images: galleryOf(hotel, request).map((url) => ({ url })),
      amenities: amenitiesOf(hotel),
      ratings: rating && {
        guest: {
          overallRating: { overall: rating, count: hotel.reviews, overallCategory: categoryOf(rating) },
        },
      },
      meta: { summary: { review_rating_categories: reviewCategories } },
      ...descriptionsOf(hotel),
    };
  });
};
