import { Params } from '@angular/router';
import { FlightSearchForm } from '@app/flights/search/flight-search.model';
import { GoodLoads } from '@app/flights/search/submission/good-loads';

/** What the address of the results says: a search to begin, or a segment of one that the API holds. */
export interface ResultsAddress {
  toolKey: string;
  /** Somebody who grants company business looks for flights under an authorization. They are searched as "cobus". */
  isCobusAdmin: boolean;
  /** "1" is the first. */
  segmentId: string;
  /** Empty for a search that is to begin. */
  searchId: string;
  /** While a ticket is changed: its flights, and not what is in the cart. */
  showModifyResults: boolean;
  /** Only to begin with. Without it there is nothing to search for. */
  flightSearch?: FlightSearchForm;
  /** The only flights that show, if there are any. */
  goodLoadsFlights: GoodLoads['flights'];
}

export function readResultsAddress(params: Params): ResultsAddress {
  const { toolKey = 'ticketing', segmentId = '1', searchId, showModifyResults } = params;
  const isNew = !searchId || searchId === 'false';
  const flightSearch = parsed(params['flightSearch']) as FlightSearchForm | undefined;
  const goodLoadsFlights = parsed(params['goodLoadsFlights']);
  return {
    toolKey: toolKey === 'cobus_admin' ? 'cobus' : toolKey,
    isCobusAdmin: toolKey === 'cobus_admin',
    segmentId: isNew ? '1' : segmentId,
    searchId: isNew ? '' : searchId,
    showModifyResults: showModifyResults === 'true',
    flightSearch: isNew && flightSearch?.legs?.length ? flightSearch : undefined,
    goodLoadsFlights: isNew && Array.isArray(goodLoadsFlights) ? goodLoadsFlights : [],
  };
}

function parsed(json: unknown): unknown {
  try {
    return JSON.parse(String(json));
  } catch {
    return undefined;
  }
}
