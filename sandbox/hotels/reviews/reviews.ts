import { day } from '../../core/days.ts';
import { spread } from '../hotel-kinds.ts';
import type { Hotel } from '../hotel.ts';

const sentences = [
  { pros: 'The terrace at seven in the morning, with nobody else up.', cons: 'The lift is small.' },
  { review_text: 'Quiet rooms at the back. We came past midnight and the desk still found us soup.' },
  { pros: 'Location, breakfast, beds.', cons: 'Our room faced the street.' },
  { pros: 'Everything.' },
];

/** What the guest with this number said, the last one first. */
function reviewOf({ number, rating = 8 }: Hotel, index: number) {
  const given = Math.min(10, Math.round(10 * (rating - 1 + 2 * spread(number + index, 2))) / 10);
  return {
    rating: given,
    rating_description: given >= 9 ? 'Superb' : given >= 8 ? 'Excellent' : 'Good',
    guest_name: index % 4 === 1 ? 'Anonymous' : ['Marguerite', 'Tomasz', 'Priya'][index % 3],
    source: ['EPS', 'BKG', 'AGD'][index % 3],
    review_date: day(-3 * index - 1),
    stay_date: index % 4 === 2 ? '' : day(-3 * index - 12),
    pros: '',
    cons: '',
    review_text: '',
    ...sentences[index % sentences.length],
  };
}

export const PAGE_SIZE = 10;

export function reviewsOf(hotel: Hotel, page: number) {
  const { name, rating, reviews = 0 } = hotel;
  const before = PAGE_SIZE * (page - 1);
  return {
    page,
    pages: Math.max(1, Math.ceil(reviews / PAGE_SIZE)),
    hotel_name: name,
    rating,
    review_count: reviews,
    guest_reviews: Array.from({ length: Math.min(PAGE_SIZE, Math.max(0, reviews - before)) }, (_, index) =>
      reviewOf(hotel, before + index),
    ),
  };
}
