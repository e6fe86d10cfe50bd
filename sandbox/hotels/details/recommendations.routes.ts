/*
 * Recommends up to six other hotels in the town of the one shown, nearest in price first. Full
 * hotels are dropped before the cut, so they take no position from a free one.
 */
import { milesBetween } from '../../core/miles.ts';
import type { Routes } from '../../feature.ts';
import { date, digits, fields, filled, text } from '../../server/fields.ts';
import { findHotel, hotelsIn } from '../catalogue.ts';
import { isFull, priceOf } from '../rates.ts';
import { hotelAnswer } from '../search-answer.ts';
import { rooms } from '../search-query.ts';
import { reviewCategories } from '../summary.ts';

/** Here all rooms are one text. */
const guests = (value: unknown): value is string => text(value) && rooms(value.split('|'));

/** Other hotels beside the one that a member looks at: as dear as it, and in the same town. */
export const recommendations: Routes = (api) => {
  api.get('/api/v3/recommendations/hotels', (request) => {
    const { checkin, checkout, similarTo, ...query } = fields(request.query, {
      checkin: date,
      checkout: date,
      rooms: digits,
      'guests[]': guests,
      similarTo: filled,
    });
    // One entry for each room: '2|1,5' becomes '2' and '1,5'. The stay takes its rooms from here,
    // not from the separate number.
    const stay = { checkin, checkout, guests: query['guests[]'].split('|') };
    const shown = findHotel(similarTo);
    const { currency } = request.session.member.record.member;
    // Compares list prices in dollars, whatever the member's currency. Beside a hotel at 100,
    // others at 90, 150 and 105 come as 105, 90, 150.
    const difference = ({ dollars }: typeof shown) => Math.abs(dollars - shown.dollars);
    return {
      hotels: hotelsIn(shown.place)
        .filter((hotel) => hotel !== shown && !isFull(hotel, stay))
        .sort((a, b) => difference(a) - difference(b))
        .slice(0, 6)
        .map((hotel, index) => ({
          ...hotelAnswer(
            { hotel, price: priceOf(hotel, stay, currency), distance: milesBetween(shown, hotel) },
            stay,
            request,
          ),
          position: index + 1,
        })),
      meta: {
        summary: {
          applied_currency_exchange_rate: { to: currency },
          review_rating_categories: reviewCategories,
        },
      },
    };
  });
};
