/*
 * Names what can be asked of a flight reservation through the store, and how each request ends.
 * The actions come in threes: the request is picked up by an effect, which calls the API and
 * dispatches either the success or the failure. Each failure carries the fields of
 * `FailedResponse` on the action itself, so a reader finds them without unwrapping. The type
 * strings tell the actions apart and have to stay unique.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { FlightBooking } from './flight-booking.model';
import { FlightItinerary } from './flight-itinerary.model';
import { ModifyAuthorization, SegmentCancellation } from './changes/ticket-change.model';

export const getFlightItinerary = createAction(
  '[Flight Itinerary] Get Flight Itinerary',
  props<{ itineraryId: string; toolKey: string; history: boolean }>(),
);
/**
 * The reservation lies under its own key, so readers go through `answer.flightItinerary`.
 */
export const getFlightItinerarySuccess = createAction(
  '[Flight Itinerary] Get Flight Itinerary Success',
  props<{ flightItinerary: FlightItinerary }>(),
);
export const getFlightItineraryFailure = createAction(
  '[Flight Itinerary] Get Flight Itinerary Failure',
  props<FailedResponse>(),
);

/** Gives tickets back. */
export const cancelFlightSegments = createAction(
  '[Flight Itinerary] Cancel Flight Segments',
  props<{ cancelations: SegmentCancellation[]; toolKey: string }>(),
);
/**
 * The text is called `successMessage` here but `message` for a listing, so the two successes can't
 * be read alike.
 */
export const cancelFlightSegmentsSuccess = createAction(
  '[Flight Itinerary] Cancel Flight Segments Success',
  props<{ successMessage: string }>(),
);
/**
 * The type ends in 'Error' where the name says Failure. Match on the creator rather than on the
 * text.
 */
export const cancelFlightSegmentsFailure = createAction(
  '[Flight Itinerary] Cancel Flight Segments Error',
  props<FailedResponse>(),
);

/** Leads to the flights among which a ticket gets others. */
export const modify = createAction(
  '[Flight Itinerary] Modify Flight',
  props<{ toolKey: string; reservationId: string; pnr: string; authorization?: ModifyAuthorization }>(),
);
/**
 * The path lies one level deeper than in `modifyListingSuccess`: `data.redirect` there becomes
 * plain `redirect`.
 */
export const modifySuccess = createAction(
  '[Flight Itinerary] Modify Flight Success',
  props<{ data: { redirect: string } }>(),
);
export const modifyFailed = createAction('[Flight Itinerary] Modify Flight Failed', props<FailedResponse>());

export const cancelListing = createAction(
  '[Flight Itinerary] Cancel Listing',
  props<{ listingId: string }>(),
);
/**
 * Has the shape of the API's answer, which lets the effect use the creator itself as its mapping.
 */
export const cancelListingSuccess = createAction(
  '[Flight Itinerary] Cancel Listing Success',
  props<{ message: string }>(),
);
export const cancelListingFailure = createAction(
  '[Flight Itinerary] Cancel Listing Failure',
  props<FailedResponse>(),
);

/** Leads to the flights among which a listing gets others. */
export const modifyListing = createAction(
  '[Flight Itinerary] Modify Listing',
  props<{ listingId: string }>(),
);
export const modifyListingSuccess = createAction(
  '[Flight Itinerary] Modify Listing Success',
  props<{ redirect: string }>(),
);
export const modifyListingFailure = createAction(
  '[Flight Itinerary] Modify Listing Failure',
  props<FailedResponse>(),
);

/** How the flights are paid. */
export const getBookingInformation = createAction(
  '[Flight booking information] Get Booking Information',
  props<{ reservationId: string; toolKey: string }>(),
);
export const getBookingInformationSuccess = createAction(
  '[Flight booking information] Get Booking Information Success',
  props<{ booking: FlightBooking }>(),
);
/**
 * Ends only the request for payment details; the flights have a failure of their own, so one can
 * fail while the other arrives.
 */
export const getBookingInformationFailed = createAction(
  '[Flight booking information] Get Booking Information Failed',
  props<FailedResponse>(),
);
