import { cityOf, places } from '../core/places.ts';
import { sendPicture } from '../core/pictures.routes.ts';
import type { Routes } from '../feature.ts';
import { open } from '../server/authorization.ts';

/** Cities are written without accents by some. */
const isSame = (one: string, other: string) => !one.localeCompare(other, 'en', { sensitivity: 'base' });

/** Plays the host of the pictures that go with mails: "/city-banners/New_York.jpg". Few cities have one. */
export const cityBanners: Routes = (api) => {
  api.get('/city-banners/:city.jpg', open, (request, reply) => {
    const { city } = request.params as { city: string };
    const place = places.find(({ name }) => isSame(cityOf(name), city.replace('_', ' ')));
    return sendPicture(reply, place?.picture);
  });
};
