/** Its text to show stands in one of the three. */
export interface TrendingDestination {
  latitude: number;
  longitude: number;
  description?: string;
  name?: string;
  displayName?: string;
}
