/*
 * Turns an offer into the answers that the app reads: a short one for the list of results and a
 * long one for a single car. Both start from the same common fields and add prices, which pass
 * through one helper that writes them as texts for some vendors. The request is handed down
 * because the picture's address depends on it.
 */
import type { FastifyRequest } from 'fastify';
import type { Airport } from '../core/airports.ts';
import type { Car } from './fleet.ts';
import type { Offer } from './offer.ts';
import { equipmentOf, transmissionOf } from './vehicles.ts';

/** Some companies write amounts as texts. */
const amounts = <Name extends string>({ vendor }: Car, values: Record<Name, number>) =>
  Object.fromEntries(
    Object.entries<number>(values).map(([name, value]) => [
      name,
      vendor.writesTexts ? value.toFixed(2) : value,
    ]),
  ) as Record<Name, number | string>;

/**
 * The address repeats the host and protocol of the request, so the picture is fetched from where
 * the answer came. A car without a picture gets no address.
 */
export const carPicture = ({ picture }: Car, { host, protocol }: FastifyRequest) =>
  picture && `${protocol}://${host}/vehicles/${picture}.webp`;

/**
 * The code joins the first letter of the size, a C, the first letter of the transmission and an R:
 * 'Economy' with 'Manual' gives 'ECMR'.
 */
const answerOf = ({ id, car, days }: Offer, request: FastifyRequest) => ({
  id,
  code: `${car.size.slice(0, 1).toUpperCase()}C${transmissionOf(car).slice(0, 1)}R`,
  size: car.size,
  make_model: car.makeModel,
  image: carPicture(car, request),
  vendor: { name: car.vendor.name },
  passengers: car.passengers,
  bags: car.bags,
  cc_required: !!car.vendor.needsCard,
  rental_duration: days,
});

/** A car among the results. */
export function listedCar(offer: Offer, currency: string, request: FastifyRequest) {
  // These four follow the requested currency, while `daily_rate_usd` below is priced in dollars
  // whatever was asked for.
  const { total, publicTotal, perDay, perDayWithoutTaxes } = offer.priceIn(currency);
  return {
    ...answerOf(offer, request),
    ...amounts(offer.car, {
      rate_total: total,
      retail_rate: publicTotal,
      daily_rate: perDay,
      daily_rate_without_taxes_fees: perDayWithoutTaxes,
      daily_rate_usd: offer.priceIn('USD').perDay,
    }),
  };
}

const placeAt = ({ name, city }: Airport) => ({ name, address: `ARRIVALS ROAD 1, ${city.toUpperCase()}` });

/** All that is known of an offer. */
export function carDetails(offer: Offer, currency: string, request: FastifyRequest) {
  const { car, rental } = offer;
  // The dollar amounts stand beside the total in the requested currency, so the two can be
  // compared on one answer.
  const dollars = offer.priceIn('USD');
  return {
    ...answerOf(offer, request),
    transmission_type: transmissionOf(car),
    has_air_conditioning: equipmentOf(car).includes('Air conditioning'),
    unlimited_distance: !car.hasLimitedDistance,
    pick_up_location: { ...placeAt(rental.station), counter: car.vendor.counter },
    drop_off_location: placeAt(rental.returnedTo),
    currency_code: currency,
    ...amounts(car, {
      rate_total: offer.priceIn(currency).total,
      rate_total_usd: dollars.total,
      daily_rate_usd: dollars.perDay,
    }),
  };
}
