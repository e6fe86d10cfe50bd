import { sendPicture } from '../core/pictures.routes.ts';
import type { Routes } from '../feature.ts';
import { open } from '../server/authorization.ts';
import { fields, oneOf } from '../server/fields.ts';
import type { CarRental } from './car-rentals.ts';
import { halfOf, pageOf, referrerOf, tripsInOrder } from './trip-list.ts';

const vehicles = new URL('vehicles/', import.meta.url);

const datesOf = ({ pickUp, dropOff }: CarRental) => [pickUp, dropOff] as const;

export const carRentals: Routes = (api) => {
  api.get('/api/v2/cars_reservations.json', ({ host, protocol, query, session: { member }, world }) => {
    fields(query, { show_all: oneOf('true') });
    const { isPast, key } = halfOf(query, 'history');
    const rentals = world.trips.carRentals.all.filter((rental) =>
      [rental.member, rental.sharedWith].includes(member),
    );
    const data = pageOf(tripsInOrder(rentals, isPast, datesOf), query).map((rental) => ({
      api_id: rental.id,
      pick_up_location_name: rental.station.name,
      pick_up_location_latitude: rental.station.latitude,
      pick_up_location_longitude: rental.station.longitude,
      pick_up_datetime: rental.pickUp,
      drop_off_datetime: rental.dropOff,
      vehicle_image: `${protocol}://${host}/vehicles/${rental.vehicle}.webp`,
      vendor_name: rental.vendor,
      referrer: referrerOf(rental.member, member),
    }));
    return { [key]: { data } };
  });

  api.get('/vehicles/:name.webp', open, (request, reply) => {
    const { name } = request.params as { name: string };
    return sendPicture(reply, name, vehicles);
  });
};
