/** Where the home tab leads. */
export const pages = {
  hotels: '/hotels',
  cars: '/cars',
  cruise: '/cruises',
  flights: '/flights',
  flex: '/flex',
  allInclusive: '/hotels/all-inclusive',
  hotelsAllInclusive: '/hotels',
  recommendedDestinations: '/hotels/recommended-destinations',
  checkLoads: '/flights/flight-check-loads',
} as const;

/**
 * A key, not a path: "hotels" and "hotelsAllInclusive" are two members of this union, though both
 * lead to "/hotels".
 */
export type PageKey = keyof typeof pages;
