/*
 * Selects the hotel itinerary and its pending flag from the `trips` part of the store.
 */
import { featureSelectors } from '@app/core/store/feature-selectors';
import { tripsFeatureKey, TripsState } from './trips.reducer';

const { field } = featureSelectors<TripsState>(tripsFeatureKey);

export const selectHotelItinerary = field('hotelItinerary', 'hotelItinerary');
export const selectHotelItineraryPending = field('hotelItinerary', 'pending');
