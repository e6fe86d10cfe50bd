import { airports, largeAirports, type Airport } from '../core/airports.ts';
import { milesFlown } from '../core/miles.ts';

/** In miles, without a stop. Nearer ones share their town. */
const NEAREST = 60;
const FARTHEST = 8500;
/** With so many large airports a small one is linked. */
const GATEWAYS = 4;

function linksOfLarge(airport: Airport): Airport[] {
  return largeAirports.filter((other) => {
    const miles = milesFlown(airport, other);
    return miles > NEAREST && miles < FARTHEST;
  });
}

const gatewaysOf = (airport: Airport): Airport[] =>
  largeAirports
    .map((large) => ({ large, miles: milesFlown(airport, large) }))
    .filter(({ miles }) => miles > NEAREST && miles < FARTHEST)
    .sort((one, other) => one.miles - other.miles)
    .slice(0, GATEWAYS)
    .map(({ large }) => large);

function allLinks(): Map<Airport, readonly Airport[]> {
  const links = new Map(largeAirports.map((airport) => [airport, linksOfLarge(airport)]));
  for (const airport of airports) {
    if (links.has(airport) || !airport.zone) continue;
    const gateways = gatewaysOf(airport);
    links.set(airport, gateways);
    for (const gateway of gateways) links.get(gateway)?.push(airport);
  }
  return links;
}

let links: ReturnType<typeof allLinks> | undefined;

/** Where one gets from an airport without a stop: always in the same order, the large ones first. */
export const linksOf = (airport: Airport): readonly Airport[] => (links ??= allLinks()).get(airport) ?? [];

export const isLarge = (airport: Airport) => largeAirports.includes(airport);
