import { Hotel } from '@app/hotels/card/hotel.model';
import { Degrees, MapItem } from '@app/search-inputs/maps/map.model';

export type PlacedHotel = Hotel & MapItem;

/** How the hotels of a map are marked. The others are not. */
export interface Shares {
  /** With their prices. They also have cards, in the same order. */
  priced: PlacedHotel[];
  dots: PlacedHotel[];
  /** Its `id`: one of those with prices. */
  selected?: string;
}

const MOST_MARKED = 60;

/** The best have prices, and so has the wanted one, however it ranks: its card comes first then. */
export function shareOut(hotels: PlacedHotel[], mostPriced: number, wanted?: string): Shares {
  const ranked = [...hotels].sort((a, b) => score(b) - score(a) || 0);
  const best = ranked.slice(0, mostPriced);
  const found = ranked.find(({ id }) => id === wanted);
  return {
    priced: !found || best.includes(found) ? best : [found, ...best],
    dots: ranked.slice(mostPriced, MOST_MARKED),
    selected: (found ?? best.at(0))?.id,
  };
}

/** Those without one come first. */
const score = ({ feature }: Hotel) => feature?.ranking_score ?? Infinity;

/** How many hotels have cards, as the app configuration says. */
export function mostCards(config?: Record<string, unknown> | null): number {
  if (!config) return 10;
  const most = Number(config['mobile_max_slider_items']);
  return most > 0 ? most : 25;
}

export const isPlaced = (hotel: Hotel): hotel is PlacedHotel => isPlace(hotel.location);

export function isPlace(place?: Partial<MapItem['location']>): place is MapItem['location'] {
  return isDegrees(place?.latitude) && isDegrees(place?.longitude);
}

const isDegrees = (value?: Degrees | null) =>
  value !== null && value !== '' && Number.isFinite(Number(value));
