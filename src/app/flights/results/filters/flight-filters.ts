import { _ } from '@ngx-translate/core';
import { FlightSearchEcho } from '@app/flights/card/flight.model';
import { FlightSort } from '../flight-search-params';

/** What the member has chosen. Order and sold-out flights are the page's matter, all else is searched for anew. */
export interface FlightFilters {
  sortBy: FlightSort;
  /** When the first flight may leave: "0500|1159". */
  bookingWindow: string;
  nonStopOnly: boolean;
  hideSoldout: boolean;
  /** "01:15" */
  minimum_connection_time: string;
  /** Codes. */
  transporting_airline: string[];
}

export const ANYTIME = '0|2359';

const sorts: { value: FlightSort; label: string }[] = [
  { value: 'recommended', label: _('recommended') },
  { value: 'time-depart', label: _('flights.filters.time_depart') },
  { value: 'time-arrival', label: _('flights.filters.time_arrival') },
  { value: 'time-total', label: _('flights.filters.time_total') },
  { value: 'airline', label: _('flights.filters.airline') },
];
const bookingWindows = [
  { value: ANYTIME, label: _('flights.filters.anytime') },
  { value: '0500|1159', label: _('flights.filters.morning') },
  { value: '1200|1759', label: _('flights.filters.afternoon') },
  { value: '1800|2359', label: _('flights.filters.evening') },
];
/** One choice of each. */
export const lists = [
  { field: 'sortBy', label: _('filters.sort_by'), choices: sorts },
  { field: 'bookingWindow', label: _('flights.filters.time_depart'), choices: bookingWindows },
] as const;

/** 75 of "01:15" */
export function minutesOf(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
}

/** "01:15" of 75 */
export const clockOf = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** Of those on offer, the ones that a search was for. */
export function searchedAirlines(search: FlightSearchEcho | undefined, offered: string[]): string[] {
  const searched = [search?.transportingAirlines ?? 'all'].flat();
  return searched.join() === 'all' ? offered : offered.filter((code) => searched.includes(code));
}
