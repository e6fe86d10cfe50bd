/*
 * Books a car: reads the body, finds the offer again, settles how it is paid, stores the rental
 * and mails a confirmation. The driver's last name can make the attempt end in a refusal, a broken
 * connection or an empty answer. A refusal comes before the rental is stored; the other two come
 * after it and its mail.
 */
import { bookable, money } from '../core/currencies.ts';
import type { Routes } from '../feature.ts';
import { breakConnection } from '../server/faults.ts';
import { refused } from '../server/refusal.ts';
import type { CarRental } from '../trips/car-rentals.ts';
import { carDetails } from './car-answer.ts';
import { cardOf, readCarBooking } from './car-bookings.ts';
import { offerWith } from './offer.ts';

/**
 * Keeps the first 16 characters, so a time that ends in 'T18:30:00' ends in ' 18:30'.
 */
const toTheMinute = (dateTime: string) => dateTime.slice(0, 16).replace('T', ' ');

/** The mail that says what was booked and charged. */
function confirmationOf({ driver, offer }: CarRental, card?: string) {
  const { car, rental } = offer;
  const total = money(offer.priceIn('USD').total, 'USD');
  return {
    subject: `Your car in ${rental.station.city}`,
    text: [
      `${car.makeModel} (${car.size}) from ${car.vendor.name}`,
      `Pick-up: ${toTheMinute(rental.pickUp)}, ${rental.station.name}`,
      `Return: ${toTheMinute(rental.dropOff)}, ${rental.returnedTo.name}`,
      `Driver: ${driver.firstName} ${driver.lastName}`,
      card ? `Charged: ${total} (the card that ends in ${card})` : `To be paid at the counter: ${total}`,
    ].join('\n'),
  };
}

export const carBookings: Routes = (api) => {
  api.post('/api/v2/car_reservations.json', (request, reply) => {
    const { body, session, world } = request;
    const { member } = session;
    const { id, driver, email, pay } = readCarBooking(body, member);
    const offer = offerWith(id, body, 'booked');
    const card = cardOf(pay, !!offer.car.vendor.needsCard);

    // Outcomes are followed per member and car, so repeated attempts at one car move on through
    // the names in `driver.lastName`. Bodies, offers and cards that don't fit were refused above
    // and use up no outcome.
    const tried = `${member.record.member.id} ${id}`;
    const { refusal, isLost, isEmpty } = world.cars.outcomes.next(tried, driver.lastName) ?? {};
    if (refusal) throw refused(...refusal);

    const rental = world.trips.carRentals.add({ member, driver, offer });
    world.core.outbox.send({ kind: 'mail', to: email, ...confirmationOf(rental, card) });
    if (isLost) {
      breakConnection(request);
      // Tells Fastify that the handler has taken over the reply, so it doesn't try to send one
      // itself.
      return reply.hijack();
    }
    if (isEmpty) return {};
    // The total comes from `carDetails`, so it has the same form as on the car's page: a text for
    // some vendors, a number for others.
    const { rate_total } = carDetails(offer, bookable(member.record.member.currency), request);
    return { api_id: rental.id, rate_total };
  });
};
