import { FlightSearchForm } from '@app/flights/search/flight-search.model';

/** In which order the flights stand. */
export type FlightSort = 'recommended' | 'time-total' | 'time-depart' | 'airline' | 'time-arrival';

/** What the API is told of a search. */
export type FlightSearchRequest = Partial<Omit<FlightSearchForm, 'check_listing_disclaimer'>>;

/** What the filters change. */
interface FilteredFields {
  sortBy?: FlightSort;
  nonStopOnly?: boolean;
}

/** A search as its page keeps it, from the first time to the last use of the filters. */
export class FlightSearchParams {
  type_of_trip?: FlightSearchForm['type_of_trip'];
  transporting_airline?: FlightSearchForm['transporting_airline'];
  special_passengers?: FlightSearchForm['special_passengers'];
  reason_for_travel?: FlightSearchForm['reason_for_travel'];
  passengers?: FlightSearchForm['passengers'];
  only_online_flights?: FlightSearchForm['only_online_flights'];
  minimum_connection_time?: FlightSearchForm['minimum_connection_time'];
  legs?: FlightSearchForm['legs'];
  is_confirmed_discount?: FlightSearchForm['is_confirmed_discount'];
  allotment_program?: FlightSearchForm['allotment_program'];
  only_nonstop_flights?: FlightSearchForm['only_nonstop_flights'];
  sortBy: FlightSort = 'recommended';
  /** Unset until the form has said it; from then on the filters do. */
  nonStopOnly?: boolean;

  update(values: FlightSearchRequest & FilteredFields): void {
    Object.assign(this, values);
    if (values.only_nonstop_flights) this.nonStopOnly ??= values.only_nonstop_flights === '1';
  }

  toHttpParams(): FlightSearchRequest {
    return {
      type_of_trip: this.type_of_trip,
      transporting_airline: this.transporting_airline,
      special_passengers: this.special_passengers,
      reason_for_travel: this.reason_for_travel,
      passengers: this.passengers,
      only_online_flights: this.only_online_flights,
      minimum_connection_time: this.minimum_connection_time,
      legs: this.legs,
      is_confirmed_discount: this.is_confirmed_discount,
      allotment_program: this.allotment_program || '',
      only_nonstop_flights: this.nonStopOnly ? '1' : '0',
    };
  }
}
