/*
 * Serves the list of a member's hotel stays, upcoming or past, and the record of a single one.
 * Both take in stays that others have booked and shared with the member, which `sharedItineraries`
 * knows. The list leaves halves, order and pages to the helpers of the trip list, fed by
 * `datesOf`.
 */
import type { Routes } from '../feature.ts';
import { cityOf } from '../hotels/localities.ts';
import { firstPicture } from '../hotels/pictures.ts';
import { fields, oneOf } from '../server/fields.ts';
import { hardStays } from './hard-stays.ts';
import { hotelRecord } from './hotel-record.ts';
import { isGivenUp, type HotelStay } from './hotel-stays.ts';
import { halfOf, pageOf, referrerOf, tripsInOrder } from './trip-list.ts';

/** What is cancelled is over at once. */
const datesOf = (stay: HotelStay) => [stay.checkin, isGivenUp(stay) ? '' : stay.checkout] as const;

export const hotelStays: Routes = (api) => {
  api.get('/api/v2/hotels/reservations.json', (request) => {
    const { query, session, world } = request;
    const { member } = session;
    const { hotelStays, sharedItineraries } = world.trips;
    const { isPast, key } = halfOf(query, 'past');
    fields(query, { pnr: oneOf(''), segment: oneOf(isPast ? undefined : 'future') });

    const own = hotelStays.all.filter((stay) => stay.member === member);
    // Own stays are ruled out here, so that none is listed twice.
    const shared = hotelStays.all.filter(
      (stay) => stay.member !== member && sharedItineraries.hasJoined(stay.id, member),
    );
    // Each kind has pages of its own, which come together.
    const page = [own, shared].flatMap((stays) => pageOf(tripsInOrder(stays, isPast, datesOf), query));
    // Each of the two pages is in order by itself, but put together they aren't, so they are
    // sorted once more. An answer can thus hold a page of own stays and another of shared ones.
    const data = tripsInOrder(page, isPast, datesOf).map((stay) => ({
      itineraryId: stay.id,
      hotelName: stay.hotel.name,
      hotelImage: hardStays[stay.hotel.name]?.lacksPictureAndPlace
        ? undefined
        : firstPicture(stay.hotel, request),
      destination: cityOf(stay.hotel.place),
      startDate: stay.checkin,
      endDate: stay.checkout,
      referrer: referrerOf(stay.member, member),
    }));
    return { [key]: { data } };
  });

  api.get('/api/v1/hotels/itineraries/:id.json', (request) => {
    const { id } = request.params as { id: string };
    const { hotelStays, sharedItineraries } = request.world.trips;
    const { member } = request.session;
    // Having joined is enough to read the record. Without the third argument `find` would give a
    // 404 to everybody but the booker.
    return hotelRecord(hotelStays.find(id, member, sharedItineraries.hasJoined(id, member)), request);
  });
};
