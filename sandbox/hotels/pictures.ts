import type { FastifyRequest } from 'fastify';
import { picture } from '../core/pictures.routes.ts';
import type { Hotel } from './hotel.ts';
import { localityOf, type Locality } from './localities.ts';

const times = ['day', 'dusk', 'dawn', 'night'];

const scenesOf = ({ scenes }: Locality) => [...scenes, 'facade', 'terrace', 'room'];

/** Three scenes for the card, each unlike the one that the next hotel shows in its place. */
export function picturesOf(locality: Locality, index: number): string[] {
  const scenes = scenesOf(locality);
  return [index, index + 2, index + 4].map((turn) => {
    const [scene, round] = [turn % scenes.length, Math.floor(turn / scenes.length)];
    return `${scenes[scene]}-${times[(scene + round) % times.length]}`;
  });
}

/** Addresses for the page of the hotel: those of its card, then each scene at each time, repeated if need be. */
export function galleryOf({ pictures, place, gallerySize }: Hotel, request: FastifyRequest): string[] {
  if (!pictures.length) return [];
  const others = scenesOf(localityOf(place)).flatMap((scene) => times.map((time) => `${scene}-${time}`));
  const all = [...new Set([...pictures, ...others])];
  return Array.from({ length: gallerySize ?? all.length }, (_, index) => {
    const round = Math.floor(index / all.length);
    return picture(request, all[index % all.length]) + (round ? `?${round}` : '');
  });
}

/** Its address, if the hotel has any. */
export const firstPicture = ({ pictures: [first] }: Hotel, request: FastifyRequest) =>
  first && picture(request, first);
