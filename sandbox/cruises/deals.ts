/*
 * Derives the deals of the CMS from the fleet, one for each ship and length of voyage. Regular
 * values are calculated first, then a hard deal with the same headline may replace some of them.
 * Filter values and the names in the CMS lists must agree, as the app filters deals by what the
 * lists hold.
 */
import dayjs from 'dayjs';
import { weekday } from '../core/days.ts';
import type { CruiseDeal } from './deal.ts';
import { fleet, lengthOf, ofFleet, sailsIn, type Ship } from './fleet.ts';
import { hardDeals } from './hard-deals.ts';

/** What deals hold in place of a name. */
const valueOf = (name: string) => name.toLowerCase().replace(/[^a-z]+/g, '-');

/**
 * Ids follow the position, so a name put in the middle moves those after it. "Last Minute" gets
 * the value "last-minute", the very text that short voyages carry as a filter.
 */
const entries = (names: readonly string[]) =>
  names.map((name, index) => ({ id: 601 + index, name, value: valueOf(name) }));

/** The lists of the CMS. */
export const datasources: Partial<Record<string, ReturnType<typeof entries>>> = {
  'cruise-line': entries(ofFleet(({ line }) => line)),
  'cruise-filter-tags': entries(['Last Minute', 'Family', 'Rivers', 'Adults Only', 'All-Inclusive']),
};

/** "Jun 12, Jun 26, Jul 10" */
function departuresOf(ship: Ship): string {
  // Every second Saturday from five weeks ahead, 26 in all, which spans about a year and so meets
  // each season.
  const saturdays = Array.from({ length: 26 }, (_, index) => dayjs(weekday(6, 5 + 2 * index)));
  // Day.js counts months from 0, the fleet from 1. A ship with fewer than three fitting dates
  // lists just those.
  return saturdays
    .filter((date) => sailsIn(ship, date.month() + 1))
    .slice(0, 3)
    .map((date) => date.format('MMM D'))
    .join(', ');
}

function dealOf(ship: Ship, nights: number, sandbox: string): CruiseDeal {
  // Also the key into the hard deals: rewording a route detaches the deal that was written for it.
  const headline = `${nights} Nights ${ship.route}`;
  // Rounds to tens and takes one off, for prices that end in 9: a rate of 100 for 7 nights at 1.13
  // is 791, then 790, then 789.
  const cabin = (factor: number) => Math.round((ship.rate * nights * factor) / 10) * 10 - 1;
  // The voyage ends where it began: ports A, B and C give A, At Sea, B, C, A.
  const [port = '', ...calls] = ship.ports;
  return {
    _uid: valueOf(ship.name) + `-${nights}`,
    headline,
    ship: ship.name,
    ship_image: { filename: `${sandbox}/pictures/${ship.picture}.webp` },
    cruise_line: valueOf(ship.line),
    tags: [],
    savings: 0,
    choose_a_lead_rate: 'inside_rate',
    inside_rate: cabin(1),
    oceanview_rate: cabin(1.13),
    balcony_rate: cabin(1.43),
    suite_rate: nights > 7 ? cabin(2.4) : 0,
    departures: departuresOf(ship),
    itinerary: [port, 'At Sea', ...calls, port].map((value) => ({ value })),
    special_deals_details: [],
    special_offer_T_C: '',
    link: `${sandbox}/outside/cruises/cs/forms/CruiseResultsPage.aspx?len=${lengthOf(nights)}`,
    region: ship.region,
    duration: lengthOf(nights),
    deal_type: ship.dealType,
    cruise_filters: [...ship.filters, ...(nights < 5 ? ['last-minute'] : [])],
    ...hardDeals[headline]?.change(sandbox),
  };
}

/** As editors have put them: the first of each ship, then the second, and so on. */
export const dealsAt = (sandbox: string): CruiseDeal[] =>
  [0, 1, 2, 3].flatMap((turn) =>
    fleet.flatMap((ship) => {
      // Undefined once a ship has no more lengths, and then it sits out this turn.
      const nights = ship.nights[turn];
      return nights ? [dealOf(ship, nights, sandbox)] : [];
    }),
  );
