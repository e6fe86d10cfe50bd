export * as BeaconActions from '@app/core/fraud/beacon.actions';
export * as HotelCheckoutActions from '@app/hotels/booking/hotel-checkout.actions';
export * as RoomDetailsActions from '@app/hotels/booking/room-details.actions';
export * as HotelAllInclusivesActions from '@app/hotels/destinations/all-inclusives.actions';
export * as HotelRecommendedDestinationsActions from '@app/hotels/destinations/recommended-destinations.actions';
export * as HotelDetailsActions from '@app/hotels/details/hotel-details.actions';
export * as HotelReviewActions from '@app/hotels/details/reviews/hotel-review.actions';
export * as HotelReviewsActions from '@app/hotels/details/reviews/hotel-reviews.actions';
export * as HotelRoomsActions from '@app/hotels/details/rooms/hotel-rooms.actions';
export * as SimilarHotelsActions from '@app/hotels/details/similar/similar-hotels.actions';
export * as HotelFiltersActions from '@app/hotels/results/filters/hotel-filters.actions';
export * as HotelResultsActions from '@app/hotels/results/hotel-results.actions';
export * as HotelStealthCreditsActions from '@app/hotels/stealth-credits/stealth-credits.actions';
export * as CreditsActions from '@app/rewards/credits/credits.actions';

/** All groups at once: `hotelActions.HotelRoomsActions.getRooms({ params })`. */
export * as hotelActions from './hotel.actions';
