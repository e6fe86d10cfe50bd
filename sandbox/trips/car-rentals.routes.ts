import type { FastifyRequest } from 'fastify';
import type { Airport } from '../core/airports.ts';
import { day } from '../core/days.ts';
import type { Routes } from '../feature.ts';
import { fields, oneOf } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { CarRental } from './car-rentals.ts';
import { halfOf, pageOf, referrerOf, tripsInOrder } from './trip-list.ts';
import { vehicles } from './vehicles.ts';

const pictureOf = ({ vehicle }: CarRental, { host, protocol }: FastifyRequest) =>
  `${protocol}://${host}/vehicles/${vehicle}.webp`;

/** What is cancelled is over at once. */
const datesOf = ({ pickUp, dropOff, isCancelled }: CarRental) =>
  [pickUp, isCancelled ? '' : dropOff] as const;

const locationOf = ({ name, city }: Airport) => ({ name, address: `ARRIVALS ROAD 1, ${city.toUpperCase()}` });

const toTheCent = (amount: number) => amount.toFixed(2);

/** The whole record. Amounts are texts. */
function recordOf(rental: CarRental, request: FastifyRequest) {
  const { id, member, station, returnedTo, days, vendor } = rental;
  const { isManual, perDay, ...vehicle } = { isManual: false, ...vehicles[rental.vehicle] };
  const { first_name, last_name } = member.record.member;
  return {
    id,
    confirmation_id: `${vendor.slice(0, 2).toUpperCase()}-${id}`,
    currency: 'USD',
    driver_first_name: first_name,
    driver_last_name: last_name,
    payment_rule: { amount: '0.00', currency: 'USD' },
    pick_up_datetime: rental.pickUp,
    drop_off_datetime: rental.dropOff,
    is_canceled: !!rental.isCancelled,
    rental_duration: days,
    vehicle: {
      ...vehicle,
      code: `${rental.vehicle.slice(0, 1).toUpperCase()}${isManual ? 'M' : 'A'}R`,
      image: pictureOf(rental, request),
      transmission_type: isManual ? 'Manual' : 'Automatic',
      vendor: { name: vendor },
      pick_up_location: {
        id: `${station.code}-01`,
        ...locationOf(station),
        counter: vendor === 'Halden Rent' ? '' : 'Counter in the arrivals hall',
      },
      drop_off_location: locationOf(returnedTo),
      rate_total: toTheCent(days * perDay),
      estimated_total: toTheCent(days * perDay),
      unlimited_distance: !isManual,
      has_air_conditioning: true,
    },
  };
}

export const carRentals: Routes = (api) => {
  api.get('/api/v2/cars_reservations.json', (request) => {
    const { query, session, world } = request;
    fields(query, { show_all: oneOf('true') });
    const { isPast, key } = halfOf(query, 'history');
    const rentals = world.trips.carRentals.of(session.member);
    const data = pageOf(tripsInOrder(rentals, isPast, datesOf), query).map((rental) => ({
      api_id: rental.id,
      pick_up_location_name: rental.station.name,
      pick_up_location_latitude: rental.station.latitude,
      pick_up_location_longitude: rental.station.longitude,
      pick_up_datetime: rental.pickUp,
      drop_off_datetime: rental.dropOff,
      vehicle_image: pictureOf(rental, request),
      vendor_name: rental.vendor,
      referrer: referrerOf(rental.member, session.member),
    }));
    return { [key]: { data } };
  });

  api.get('/api/v1/car_reservations/:id.json', (request) => {
    const { id } = request.params as { id: string };
    return recordOf(request.world.trips.carRentals.find(id, request.session.member), request);
  });

  api.delete('/cars/reservations/cancel/:id.json', ({ params, session: { member }, world }) => {
    const rental = world.trips.carRentals.find((params as { id: string }).id, member);
    const { isCancelled, pickUp, refusesToCancel, station, vendor } = rental;
    if (rental.member !== member) throw new Refusal({ error: 'Only who has booked this car can cancel it.' });
    if (isCancelled || pickUp < day(0)) throw new Refusal({ error: 'This can’t be cancelled any more.' });
    if (refusesToCancel) throw new Refusal({ error: `${vendor} only cancels this by phone.` });
    rental.isCancelled = true;
    world.core.outbox.send({
      kind: 'mail',
      to: member.record.member.email,
      subject: `Your car in ${station.city} is cancelled`,
      text: `${vendor}, from ${pickUp} to ${rental.dropOff}`,
    });
    return { message: 'Your car has been cancelled.' };
  });
};
