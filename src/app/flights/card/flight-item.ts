/*
 * Builds the records that usage events carry about a flight, one for a tap and one for a sighting
 * in a list. Their keys are the same, their sources are not: `quantity` counts segments in the
 * first and passengers in the second, and `item_list_id` is the flight in one, the route in the
 * other.
 */
import { Flight } from './flight.model';

const item_list_name = 'Flight Search Results';

/** A flight that a member has tapped on, as usage events know it. */
export function tappedItem({ flightId, index, segments }: Flight, toolKey: string) {
  // Needs at least one segment. With a connection, the arrival is that of the first leg, not the
  // end of the journey.
  const [first] = segments;
  return {
    item_name: first.flightNumber,
    item_id: flightId,
    item_brand: first.aircraftType,
    item_category: `Flight ${toolKey}`,
    item_category_2: first.departureAirportCode,
    item_category_3: first.arrivalAirportCode,
    item_category_4: first.departureDate,
    item_list_name,
    item_list_id: flightId,
    index,
    quantity: segments.length,
  };
}

/** One that they have seen in a list. */
export const listedItem = (
  { flightId, routeId, index, segments, flightDetailsParams }: Flight,
  toolKey: string,
  passengers: number,
) => ({
  item_name: flightDetailsParams.flightNumber,
  item_id: flightId,
  item_brand: flightDetailsParams.aircraftType,
  item_category: `Flight ${toolKey}`,
  item_category_2: flightDetailsParams.departure,
  item_category_3: flightDetailsParams.arrival,
  item_category_4: segments[0].departureDate,
  item_list_name,
  item_list_id: routeId,
  index,
  quantity: passengers,
});
