import type { FastifyRequest } from 'fastify';
import { carDetails, carPicture } from '../cars/car-answer.ts';
import { day } from '../core/days.ts';
import type { Routes } from '../feature.ts';
import { fields, oneOf } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { CarRental } from './car-rentals.ts';
import { halfOf, pageOf, referrerOf, tripsInOrder } from './trip-list.ts';

/** "2027-03-28 10:00:00" */
const spaced = (dateTime: string) => dateTime.replace('T', ' ');

/** What is cancelled is over at once. */
const datesOf = ({ offer: { rental }, isCancelled }: CarRental) =>
  [rental.pickUp, isCancelled ? '' : rental.dropOff] as const;

/** The whole record, in US dollars like every charge. */
function recordOf({ id, driver, offer, isCancelled }: CarRental, request: FastifyRequest) {
  const { car, days, rental } = offer;
  const details = carDetails(offer, 'USD', request);
  const paidBefore = car.vendor.needsCard ? offer.priceIn('USD').total : 0;
  return {
    id,
    confirmation_id: `${car.vendor.name.slice(0, 2).toUpperCase()}-${id}`,
    currency: 'USD',
    driver_first_name: driver.firstName,
    driver_last_name: driver.lastName,
    payment_rule: { amount: paidBefore.toFixed(2), currency: 'USD' },
    pick_up_datetime: spaced(rental.pickUp),
    drop_off_datetime: spaced(rental.dropOff),
    is_canceled: !!isCancelled,
    rental_duration: days,
    vehicle: {
      ...details,
      pick_up_location: { id: `${rental.station.code}-01`, ...details.pick_up_location },
      estimated_total: details.rate_total,
    },
  };
}

export const carRentals: Routes = (api) => {
  api.get('/api/v2/cars_reservations.json', (request) => {
    const { query, session, world } = request;
    fields(query, { show_all: oneOf('true') });
    const { isPast, key } = halfOf(query, 'history');
    const rentals = world.trips.carRentals.of(session.member);
    const data = pageOf(tripsInOrder(rentals, isPast, datesOf), query).map(({ id, member, offer }) => {
      const { station, pickUp, dropOff } = offer.rental;
      return {
        api_id: id,
        pick_up_location_name: station.name,
        pick_up_location_latitude: station.latitude,
        pick_up_location_longitude: station.longitude,
        pick_up_datetime: spaced(pickUp),
        drop_off_datetime: spaced(dropOff),
        vehicle_image: carPicture(offer.car, request),
        vendor_name: offer.car.vendor.name,
        referrer: referrerOf(member, session.member),
      };
    });
    return { [key]: { data } };
  });

  api.get('/api/v1/car_reservations/:id.json', (request) => {
    const { id } = request.params as { id: string };
    return recordOf(request.world.trips.carRentals.find(id, request.session.member), request);
  });

  api.delete('/cars/reservations/cancel/:id.json', ({ params, session: { member }, world }) => {
    const rental = world.trips.carRentals.find((params as { id: string }).id, member);
    const { isCancelled, refusesToCancel, offer } = rental;
    const { station, pickUp, dropOff } = offer.rental;
    const vendor = offer.car.vendor.name;
    if (rental.member !== member) throw new Refusal({ error: 'Only who has booked this car can cancel it.' });
    if (isCancelled || pickUp < day(0)) throw new Refusal({ error: 'This can’t be cancelled any more.' });
    if (refusesToCancel) throw new Refusal({ error: `${vendor} only cancels this by phone.` });
    rental.isCancelled = true;
    world.core.outbox.send({
      kind: 'mail',
      to: member.record.member.email,
      subject: `Your car in ${station.city} is cancelled`,
      text: `${vendor}, from ${spaced(pickUp)} to ${spaced(dropOff)}`,
    });
    return { message: 'Your car has been cancelled.' };
  });
};
