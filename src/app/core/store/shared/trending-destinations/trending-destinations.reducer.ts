import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import { TrendingDestination } from './trending-destination.model';
import * as TrendingDestinationsActions from './trending-destinations.actions';

export interface TrendingDestinationsState extends RequestState {
  destinations: TrendingDestination[];
  loaded: boolean;
}

const initialState: TrendingDestinationsState = {
  error: null,
  pending: false,
  destinations: [],
  loaded: false,
};

export const trendingDestinationsReducer = requestReducer(initialState, {
  request: TrendingDestinationsActions.loadTrendingDestinations,
  success: TrendingDestinationsActions.loadTrendingDestinationsSuccess,
  failure: TrendingDestinationsActions.loadTrendingDestinationsFailure,
  answer: ({ destinations }) => ({ destinations, loaded: true }),
});
