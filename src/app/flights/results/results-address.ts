import { Params } from '@angular/router';
import { FlightCartEntry } from '@app/flights/card/flight.model';
import { FlightSearchForm, Leg, ToolKey } from '@app/flights/search/flight-search.model';
import { GoodLoads } from '@app/flights/search/anywhere/good-loads';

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
  /** Where one can begin another search. */
  searchPage: string;
  /** While a ticket is changed: the flights to choose from, and not those that are in the cart. */
  showModifyResults: boolean;
  /** A booked ticket is being changed. The answer of the API says it for sure. */
  isModification: boolean;
}

/**
 * What the flights of one segment hand to those of the next (`state`, which outlives a reload). An address from outside
 * has none of it.
 */
export interface SentToResults {
  /** Of the search that both belong to. */
  legs?: readonly Leg[];
  /** Where that search was entered, with all that the address of the page says. */
  searchPage?: string;
  /** The flight that was chosen for its first segment. */
  firstFlight?: FlightCartEntry;
  isModification?: boolean;
}

/** The page that begins a search, as the router takes it. */
export const resultsPage = (
  toolKey: ToolKey,
  flightSearch: object,
  goodLoadsFlights: GoodLoads['flights'] | object = {},
) => [
  '/flights/results',
  {
    toolKey,
    segmentId: 1,
    searchId: false,
    showModifyResults: false,
    goodLoadsFlights: JSON.stringify(goodLoadsFlights),
    flightSearch: JSON.stringify(flightSearch),
  },
];

export function readResultsAddress(params: Params): ResultsAddress {
  const { toolKey = 'ticketing', segmentId = '1', searchId = 'false', showModifyResults } = params;
  const isCobusAdmin = toolKey === 'cobus_admin' || params['isCobusAdmin'] === 'true';
  const segment = {
    toolKey: isCobusAdmin ? 'cobus' : toolKey,
    isCobusAdmin,
    searchPage: isCobusAdmin ? '/flights/cobus-admin' : searchPageOf(toolKey),
    showModifyResults: showModifyResults === 'true',
    isModification: showModifyResults === 'true' || params['isModifyProcess'] === 'true',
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

/** Those of company business need an authorization, or an employee. */
const searchPageOf = (toolKey: ToolKey) =>
  toolKey === 'cobus' ? '/flights/cobus-authorizations' : `/flights/search/${toolKey}`;

function parsed(json: unknown): unknown {
  try {
    return JSON.parse(String(json));
  } catch {
    return null;
  }
}
