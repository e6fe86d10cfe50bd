/*
 * Puts together the promotion cards and slides as plain data, with picture addresses that suit the
 * request. Most entries share one company and one period through `ofTallis`. Nothing is filtered
 * by company or time here: every entry goes out, and whoever reads the configuration has to go by
 * those fields.
 */
import type { FastifyRequest } from 'fastify';
import { remoteMoment } from '../core/days.ts';
import { picture } from '../core/pictures.routes.ts';

/** Promotion cards and slides of the home tab, as the remote configuration holds them. */
export function landingPage(request: FastifyRequest) {
  // Adds only the scheme and its colon, so what `picture` returns has to bring the slashes.
  const imageSrc = (name: string) => `${request.protocol}:${picture(request, name)}`;
  // Worked out at each call, so the period moves along with the clock and does not run out in a
  // sandbox that stays up for long.
  const ofTallis = { companiesEnabled: ['TL'], startTime: remoteMoment(-7), endTime: remoteMoment(365) };
  // Two cards do without the shared fields: the winter schedule has only an end, at
  // `remoteMoment(-1)`, and Marisole Days names another company and no period.
  return {
    cards: [
      {
        template: 'backgroundImage',
        cardName: 'Island Weeks',
        imageSrc: imageSrc('island-dawn'),
        linkUrl: '/hotels/all-inclusive',
        primaryText: 'Island Weeks',
        secondaryText: 'All-inclusive resorts',
        tertiaryText: 'Up to 40% off',
        ...ofTallis,
      },
      {
        template: 'regular',
        cardName: '50% off',
        imageSrc: imageSrc('oldtown-dusk'),
        inAppUrl: '/hotels/recommended-destinations',
        primaryText: 'A weekend in town',
        secondaryText: 'Second night at half the price',
        ...ofTallis,
      },
      {
        template: 'inline',
        cardName: 'Weekly Rentals',
        imageSrc: imageSrc('terrace-day'),
        linkUrl: `${request.protocol}://${request.host}/outside/weekly-rentals`,
        primaryText: 'Stay for a week',
        secondaryText: 'Apartments from $299',
        ...ofTallis,
      },
      {
        template: 'text',
        cardName: 'Summer Schedule',
        icon: 'sunny-outline',
        primaryText: 'Our summer schedule is out: 12 new destinations.',
        backgroundColor: '#0b5268',
        textColor: '#ffffff',
        ...ofTallis,
      },
      {
        template: 'text',
        cardName: 'Winter Schedule',
        icon: 'snow-outline',
        primaryText: 'Our winter schedule is out.',
        backgroundColor: '#0b5268',
        textColor: '#ffffff',
        endTime: remoteMoment(-1),
      },
      {
        template: 'regular',
        cardName: 'Marisole Days',
        imageSrc: imageSrc('coast-day'),
        linkUrl: '/hotels',
        primaryText: 'Marisole Days at the sea',
        companiesEnabled: ['MR'],
      },
    ],
    slides: [
      {
        imageSrc: imageSrc('harbour-dusk'),
        linkUrl: '/hotels/recommended-destinations',
        primaryText: 'Harbours at dusk',
        ...ofTallis,
      },
      {
        imageSrc: imageSrc('mountains-day'),
        inAppUrl: '/hotels/all-inclusive',
        primaryText: 'Up into the mountains',
        ...ofTallis,
      },
    ],
  };
}
