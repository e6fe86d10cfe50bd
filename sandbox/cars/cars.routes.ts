/*
 * Serves the search for cars, the page of one car, its conditions and the pictures. Nothing is
 * remembered between the requests here: whoever opens a car sends the search again, and
 * `offerWith` finds the offer from the id and that query.
 */
import { bookable } from '../core/currencies.ts';
import { sendPicture } from '../core/pictures.routes.ts';
import type { Routes } from '../feature.ts';
import { open } from '../server/authorization.ts';
import { fields, text } from '../server/fields.ts';
import { carDetails, listedCar } from './car-answer.ts';
import { conditionsOf } from './conditions.ts';
import { offerWith } from './offer.ts';
import { findCars } from './results.ts';

/**
 * Resolved from this module, not from the working directory. The slash at the end matters: without
 * it, names would resolve beside the folder and not inside it.
 */
const pictures = new URL('vehicles/', import.meta.url);

export const cars: Routes = (api) => {
  api.get('/api/v1/cars.json', (request) => {
    const { offers, currency, meta } = findCars(request.query);
    return { data: offers.map((offer) => listedCar(offer, currency, request)), meta };
  });

  api.get('/api/v1/cars/:id.json', (request) => {
    const { id } = request.params as { id: string };
    const { currency_code } = fields(request.query, { currency_code: text });
    // The id alone is not enough, since price and days follow from the search in the query.
    return carDetails(offerWith(id, request.query, 'opened'), bookable(currency_code), request);
  });

  api.get('/api/v1/cars/:id/terms_and_conditions.json', (request, reply) => {
    const { id } = request.params as { id: string };
    // Serialised here: a text would be sent as it is.
    const conditions = JSON.stringify(conditionsOf(offerWith(id, request.query, 'opened').car));
    return reply.type('application/json').send(conditions);
  });

  // This route alone is registered with `open`; the other three go without it.
  api.get('/vehicles/:name.webp', open, (request, reply) => {
    const { name } = request.params as { name: string };
    return sendPicture(reply, name, pictures);
  });
};
