/*
 * Serves a hotel's reviews page by page, takes a member's review of a stay, and draws logos for
 * review suppliers. For reviews, `fields` checks the input first, and only then do the handlers
 * turn to the shared hotels and trips.
 */
import type { Routes } from '../../feature.ts';
import { html } from '../../pages/html.ts';
import { open } from '../../server/authorization.ts';
import { boolean, fields, filled, matching } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { findHotel } from '../catalogue.ts';

/**
 * Pages start at 1: neither 0 nor 01 fits, so Number below gives a whole number from 1 up.
 */
const pageNumber = matching(/^[1-9]\d*$/);
const MAX_LENGTH = 350;
const description = (value: unknown): value is string => filled(value) && value.length <= MAX_LENGTH;

export const hotelReviews: Routes = (api) => {
  for (const version of ['v2', 'v3']) {
    api.get(`/api/${version}/hotel/reviews`, ({ query, world: { hotels } }) => {
      const { id, page } = fields(query, { id: filled, page: pageNumber });
      return hotels.reviews.page(findHotel(id), Number(page));
    });
  }

  api.post('/api/v1/hotels/reviews.json', ({ body, session: { member }, world: { hotels, trips } }) => {
    const review = fields(body, {
      description,
      thumbUp: boolean,
      itineraryId: filled,
      vendorKey: filled,
      vendorId: filled,
    });
    const stay = trips.hotelStays.find(review.itineraryId, member);
    // For a stay with an id such as EAN:PKG:H42, the vendor key must be EAN and the vendor id H42;
    // the middle part is not compared.
    const [supplier, , suppliersId] = stay.id.split(':');
    if (review.vendorKey !== supplier || review.vendorId !== suppliersId) {
      throw new Refusal({ error_code: 'UnknownVendor', error_description: 'Nobody has sold this stay.' });
    }
    hotels.reviews.post(stay, review.thumbUp, review.description);
    return {};
  });

  /** Logos of those who collect reviews, drawn for light and for dark screens. */
  api.get('/images/orvo-supplier-logos/:file', open, ({ params }, reply) => {
    const { file } = params as { file: string };
    // BKG_light.png gives the code BKG and the pale color; a name that does not fit leaves `code`
    // undefined and ends in a 404.
    const [, code, onDark] = /^([A-Z]{3})(_light)?\.png$/.exec(file) ?? [];
    if (!code) throw new Refusal({ error_description: 'No such logo' }, 404);
    return reply.type('image/svg+xml').send(logo(code, onDark ? '#d7e3e6' : '#33515a').markup);
  });
};

const logo = (code: string, color: string) =>
  html`<svg xmlns="http://www.w3.org/2000/svg" width="72" height="24">
    <circle cx="12" cy="12" r="7" fill="none" stroke="${color}" stroke-width="4" />
    <text x="26" y="18" fill="${color}" font-family="sans-serif" font-size="18" font-weight="700">
      ${code}
    </text>
  </svg>`;
