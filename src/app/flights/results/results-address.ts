import { Params } from '@angular/router';
import { FlightSearchForm, Leg, ToolKey } from '@app/flights/search/flight-search.model';
import { GoodLoads } from '@app/flights/search/submission/good-loads';

/** What the address of the results says: a search to begin, or a segment of one that the API holds. */
export interface ResultsAddress {
  toolKey: ToolKey;
  /** Somebody who grants company business looks for flights under an authorization. The API knows them as "cobus". */
  isCobusAdmin: boolean;
  /** "1" is the first. */
  segmentId: string;
  /** Empty for a search that is to begin. */
  searchId: string;
  /** What is to begin. Nothing, if the address doesn't say it. */
  flightSearch?: FlightSearchForm;
  /** The only flights that show, if there are any. */
  goodLoadsFlights: GoodLoads['flights'];
  /** While a ticket is changed: the flights to choose from, and not those that are in the cart. */
  showModifyResults: boolean;
}

/**
 * What the flights of one segment hand to those of the next (`state`, which outlives a reload). An address from outside
 * has none of it.
 */
export interface SentToResults {
  /** Of the search that both belong to. */
  legs?: readonly Leg[];
  /** Where that search was entered. */
  searchPage?: string;
  isModification?: boolean;
}

export function readResultsAddress(params: Params): ResultsAddress {
  const { toolKey = 'ticketing', segmentId = '1', searchId = 'false', showModifyResults } = params;
  const isCobusAdmin = toolKey === 'cobus_admin';
  const segment = {
    toolKey: isCobusAdmin ? 'cobus' : toolKey,
    isCobusAdmin,
    showModifyResults: showModifyResults === 'true',
  };
  if (searchId !== 'false') return { ...segment, segmentId, searchId, goodLoadsFlights: [] };

  const flightSearch = parsed(params['flightSearch']) as FlightSearchForm | null;
  const goodLoadsFlights = parsed(params['goodLoadsFlights']);
  return {
    ...segment,
    segmentId: '1',
    searchId: '',
    flightSearch: flightSearch?.legs?.length ? flightSearch : undefined,
    goodLoadsFlights: Array.isArray(goodLoadsFlights) ? goodLoadsFlights : [],
  };
}

/** For whoever has none to go back to. That of company business needs an authorization. */
export function searchPageOf({ toolKey, isCobusAdmin }: ResultsAddress): string {
  if (isCobusAdmin) return '/flights/cobus-admin/search';
  return toolKey === 'cobus' ? '/flights/cobus-authorizations' : `/flights/search/${toolKey}`;
}

function parsed(json: unknown): unknown {
  try {
    return JSON.parse(String(json));
  } catch {
    return null;
  }
}
