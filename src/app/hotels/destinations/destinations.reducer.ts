/*
 * Holds the answers for the two destination pages in two slices of the same shape.
 * `requestReducer` builds both from the request, success and failure actions of each list, and
 * `answer` adds the response on success.
 */
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as AllInclusivesActions from './all-inclusives.actions';
import { AllInclusiveGroups, RecommendedDestinations } from './hotel-destination.model';
import * as RecommendedDestinationsActions from './recommended-destinations.actions';

/**
 * Null until the first success. A later failure leaves the response as it is, so a page keeps its
 * cards.
 */
interface ListState<Response> extends RequestState {
  response: Response | null;
}

export type AllInclusivesState = ListState<AllInclusiveGroups>;
export type RecommendedDestinationsState = ListState<RecommendedDestinations>;

/**
 * Both slices start from this one object, so nothing may change it in place. The casts widen
 * `response`, which would otherwise have the type null alone.
 */
const unanswered = { error: null, pending: false, response: null };

export const allInclusivesReducer = requestReducer(unanswered as AllInclusivesState, {
  request: AllInclusivesActions.loadHotelAllInclusives,
  success: AllInclusivesActions.loadHotelAllInclusivesSuccess,
  failure: AllInclusivesActions.loadHotelAllInclusivesFailure,
  answer: ({ response }) => ({ response }),
});

export const recommendedDestinationsReducer = requestReducer(unanswered as RecommendedDestinationsState, {
  request: RecommendedDestinationsActions.loadHotelRecommended,
  success: RecommendedDestinationsActions.loadHotelRecommendedSuccess,
  failure: RecommendedDestinationsActions.loadHotelRecommendedFailure,
  answer: ({ response }) => ({ response }),
});
