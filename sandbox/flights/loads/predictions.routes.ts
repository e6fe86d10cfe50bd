/*
 * Predicts how many seats will still be free at departure, from the figures that the caller sends
 * rather than from the sandbox's own seats. Both versions share one calculation and differ in the
 * feature that a member needs and in two fields of each load. One bad load refuses the whole list.
 */
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../feature.ts';
import { fields, filled, listOf, matching, number, oneOf, optional, record } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { readLoadKey } from '../load-key.ts';

/** Who sees predictions, and which. */
const features = { v1: 'flight_load_predictions', v2: 'flight_load_predictions_v2' };

/**
 * These are added to the fields that both versions want, so a body made for one version is refused
 * by the other.
 */
const ofVersion = {
  v1: { day_of_week: oneOf(0, 1, 2, 3, 4, 5, 6), days_until_travel: number },
  v2: { departure_date: matching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/), flight_number: filled },
};

/** Before a flight leaves, some more seats go. */
const stillToGo = (all: number) => Math.round(2 + all / 20);

function predict({ session, body }: FastifyRequest, version: 'v1' | 'v2') {
  if (!session.member.featureNames.includes(features[version])) {
    throw new Refusal({ error: 'You have no predictions.' });
  }
  if (!listOf(record)(body)) throw new Refusal({ error: 'These are no loads.' }, 400);
  return body.map((load) => {
    const { request_id, available_seats, total_seats, service_class } = fields(load, {
      airline_code: filled,
      departure_airport: filled,
      arrival_airport: filled,
      request_id: filled,
      service_class: oneOf('F', 'Y'),
      available_seats: number,
      total_seats: number,
      encrypted_flight_load: optional(filled),
      ...ofVersion[version],
    });
    // A key that can't be read gives undefined, which equals neither cabin, so this one check
    // covers unknown flights and a wrong cabin alike.
    if (readLoadKey(request_id)?.cabin !== service_class) {
      throw new Refusal({ error: `There is no such flight: ${request_id}` }, 400);
    }
    // Never below zero: with 10 free of 264, 15 are still to go and the answer is 0.
    return {
      available_seats: Math.max(0, available_seats - stillToGo(total_seats)),
      total_seats_requested: total_seats,
    };
  });
}

/** How many seats will be free when a flight leaves. */
export const predictions: Routes = (api) => {
  api.post('/api/v1/predict', (request) => predict(request, 'v1'));
  api.post('/api/v2/predict', (request) => predict(request, 'v2'));
};
