import type { Routes } from '../../feature.ts';
import { fields, filled, matching } from '../../server/fields.ts';
import { findHotel } from '../catalogue.ts';
import { reviewsOf } from './reviews.ts';

const pageNumber = matching(/^[1-9]\d*$/);

export const hotelReviews: Routes = (api) => {
  for (const version of ['v2', 'v3']) {
    api.get(`/api/${version}/hotel/reviews`, (request) => {
      const { id, page } = fields(request.query, { id: filled, page: pageNumber });
      return reviewsOf(findHotel(id), Number(page));
    });
  }
};
