/*
 * Builds the two reducers that hold recent departure and arrival airports. One factory wires a set
 * of action creators into requestReducer, so both slices have the same shape and transitions but
 * react to different actions. A load replaces the list with the answer, an add puts one airport in
 * front, and an update swaps the whole list.
 */
import { Action, ActionCreator, on } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { requestReducer, RequestState } from '@app/core/store/request-reducer';
import * as ArrivalActions from './arrival-airport-recent-searches.actions';
import * as DepartureActions from './departure-airport-recent-searches.actions';
import { RecentAirport } from './recent-search.model';

export interface AirportRecentSearchesState extends RequestState {
  destinations: RecentAirport[];
  /**
   * Tells an empty list that was fetched from the empty initial one; add and update leave it as it
   * is.
   */
  loaded: boolean;
}

const initialState: AirportRecentSearchesState = {
  destinations: [],
  pending: false,
  error: null,
  loaded: false,
};

/**
 * The general form of a creator made with props: it takes the props and returns them joined with
 * the action's type.
 */
type Creator<Props> = ActionCreator<string, (props: Props) => Props & Action>;

/** Departures and arrivals are held alike, each with actions of their own. */
function airportRecentSearchesReducer(actions: {
  /**
   * Takes no props, so Creator does not fit it.
   */
  load: ActionCreator<string, () => Action>;
  loadSuccess: Creator<{ destinations: RecentAirport[] }>;
  loadFailure: Creator<FailedResponse>;
  add: Creator<{ destination: RecentAirport }>;
  /**
   * Must carry the complete list, since nothing of the old one is kept.
   */
  update: Creator<{ destinations: RecentAirport[] }>;
}) {
  return requestReducer(
    initialState,
    {
      request: actions.load,
      success: actions.loadSuccess,
      failure: actions.loadFailure,
      answer: ({ destinations }) => ({ destinations, loaded: true }),
    },
    on(actions.add, (state, { destination }) => ({
      ...state,
      destinations: [destination, ...state.destinations],
    })),
    on(actions.update, (state, { destinations }) => ({ ...state, destinations })),
  );
}

export const airportRecentDepartureSearchesReducer = airportRecentSearchesReducer({
  load: DepartureActions.loadDepartureAriportRecentSearches,
  loadSuccess: DepartureActions.loadDepartureAriportRecentSearchesSuccess,
  loadFailure: DepartureActions.loadDepartureAriportRecentSearchesFailure,
  add: DepartureActions.addDepartureAirportRecentSearches,
  update: DepartureActions.updateDepartureAirportRecentSearches,
});

export const airportRecentArrivalSearchesReducer = airportRecentSearchesReducer({
  load: ArrivalActions.loadArrivalAriportRecentSearches,
  loadSuccess: ArrivalActions.loadArrivalAriportRecentSearchesSuccess,
  loadFailure: ArrivalActions.loadArrivalAriportRecentSearchesFailure,
  add: ArrivalActions.addArrivalAirportRecentSearches,
  update: ArrivalActions.updateArrivalAirportRecentSearches,
});
