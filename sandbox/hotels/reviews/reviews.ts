import { day } from '../../core/days.ts';
import type { HotelStay } from '../../trips/hotel-stays.ts';
import type { Hotel } from '../hotel.ts';
import { sampleReviews } from './sample-reviews.ts';

interface GuestReview {
  /** Of 10. */
  rating: number;
  guest_name: string;
  /** The code of the supplier that has collected it. */
  source: string;
  review_date: string;
  stay_date: string;
  pros: string;
  cons: string;
  review_text: string;
}

const PAGE_SIZE = 10;

/** From the best down, with the least rating of each. */
const words = { Exceptional: 9.5, Superb: 9, Excellent: 8, 'Very Good': 7, Good: 6, Fair: 0 };
const inWords = (rating: number) => Object.entries(words).find(([, least]) => rating >= least)?.[0];

/** The last guest has index 0. Hotels side by side begin with different samples. */
function sampleReview({ number, rating: average = 0, reviews = 0 }: Hotel, index: number): GuestReview {
  const { rating, name, source, hidesStay, pros, cons, text } =
    sampleReviews[(PAGE_SIZE * number + index) % sampleReviews.length];
  // All of them within four years.
  const daysAgo = Math.round(2 + (1400 * index) / Math.max(reviews, 100));
  return {
    rating: Math.min(10, Math.round(10 * (rating + average - 8.8)) / 10),
    guest_name: name ?? 'Anonymous',
    source: source ?? '',
    review_date: day(-daysAgo),
    stay_date: hidesStay ? '' : day(-daysAgo - 9),
    pros: pros ?? '',
    cons: cons ?? '',
    review_text: text ?? '',
  };
}

export class Reviews {
  /** What members have said here. Who says something else later has changed their mind. */
  private readonly posted = new Map<HotelStay, GuestReview>();

  post(stay: HotelStay, isLiked: boolean, text: string): void {
    this.posted.set(stay, {
      rating: isLiked ? 10 : 4,
      guest_name: stay.member.record.member.first_name,
      source: '',
      review_date: day(0),
      stay_date: stay.checkin,
      pros: '',
      cons: '',
      review_text: text,
    });
  }

  /** From 1. */
  page(hotel: Hotel, page: number) {
    const own = [...this.posted].filter(([stay]) => stay.hotel === hotel).map(([, review]) => review);
    const count = own.length + (hotel.reviews ?? 0);
    const first = PAGE_SIZE * (page - 1);
    const indexes = Array.from({ length: PAGE_SIZE }, (_, turn) => first + turn).filter(
      (index) => index < count,
    );
    return {
      page,
      pages: Math.max(1, Math.ceil(count / PAGE_SIZE)),
      hotel_name: hotel.name,
      rating: hotel.rating,
      review_count: count,
      guest_reviews: indexes
        .map((index) => own[index] ?? sampleReview(hotel, index - own.length))
        .map((review) => ({ ...review, rating_description: inWords(review.rating) })),
    };
  }
}
