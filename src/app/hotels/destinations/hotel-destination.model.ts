import { addDays, dayFromToday, weekdayOf } from '@app/core/dates/day';

/** What a card of a destination shows. */
export interface HotelDestination {
  name?: string;
  /** An address as `pictureUrl` takes it. */
  image?: string;
  /** How many hotels there are. */
  count?: number;
  /** US dollars a night. */
  lowest_price?: number;
  /** Chooses the layout with a badge. */
  center?: boolean;
  latitude?: number;
  longitude?: number;
}

/** Groups of destinations with all-inclusive hotels. */
export type AllInclusiveGroups = {
  destinations?: {
    destination_name: string;
    destination_image?: string;
    properties?: { latitude: number; longitude: number }[];
  }[];
}[];

export interface RecommendedDestinations {
  destinations: {
    name: string;
    image?: string;
    count?: number;
    latitude: number;
    longitude: number;
    /** US dollars a night. */
    price_lowest?: number;
  }[];
}

/** The search that a destination's card leads to, as parameters of the results page. */
export interface DestinationSearch {
  businessTrip: false;
  destination: string;
  /** "2027-03-28" */
  checkinIso: string;
  checkoutIso: string;
  rooms: '1';
  'guests[]': '2';
  latitude?: number;
  longitude?: number;
}

/** Two adults from the Thursday to the Sunday of the week that is ten days ahead. */
export function searchFor({ name = '', latitude, longitude }: HotelDestination): DestinationSearch {
  const ahead = dayFromToday(10);
  const checkinIso = addDays(ahead, 4 - weekdayOf(ahead));
  return {
    businessTrip: false,
    destination: name,
    checkinIso,
    checkoutIso: addDays(checkinIso, 3),
    rooms: '1',
    'guests[]': '2',
    ...(latitude && { latitude }),
    ...(longitude && { longitude }),
  };
}
