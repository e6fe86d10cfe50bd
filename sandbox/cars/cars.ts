/*
 * Gathers the car side of the sandbox into one feature: three groups of routes, the outcomes of
 * bookings, and a promotion for the remote configuration.
 */
import type { FastifyRequest } from 'fastify';
import { remoteMoment } from '../core/days.ts';
import { Outcomes } from '../core/outcomes.ts';
import { picture } from '../core/pictures.routes.ts';
import type { Feature } from '../feature.ts';
import { outcomes } from './car-bookings.ts';
import { carBookings } from './car-bookings.routes.ts';
import { cars } from './cars.routes.ts';
import { widget } from './widget.routes.ts';

/** The cars that wait at the airports of the world. */
export class Cars implements Feature {
  readonly routes = [cars, carBookings, widget];
  readonly outcomes = new Outcomes(outcomes);

  /** The promotion among the results. */
  remoteConfiguration(request: FastifyRequest) {
    // The card goes out as JSON text, since values of the remote configuration are texts.
    // `picture` gives an address that lacks its protocol, so the protocol of the request is put in
    // front.
    return {
      carResultsCard: JSON.stringify({
        template: 'backgroundImage',
        cardName: 'Rooms on the Road',
        imageSrc: `${request.protocol}:${picture(request, 'road-day')}`,
        linkUrl: '/hotels/recommended-destinations',
        primaryText: 'Rooms on the road',
        secondaryText: 'Where to stay once you have the keys',
        startTime: remoteMoment(-7),
        endTime: remoteMoment(365),
      }),
    };
  }
}
