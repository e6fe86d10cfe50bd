import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { digits, fields, oneOf, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { mapTile } from './map-tiles.ts';
import { staticMap } from './static-map.ts';

const like =
  (form: RegExp) =>
  (value: unknown): value is string =>
    text(value) && form.test(value);

const tile = { scheme: oneOf('light', 'dark'), zoom: digits, column: digits, row: digits };
const picture = {
  center: like(/^-?[\d.]+,-?[\d.]+$/),
  zoom: like(/^(1?\d|2[0-2])$/),
  size: like(/^\d{2,3}x\d{2,3}$/),
  markers: like(/^color:[a-z]+\|-?[\d.]+,-?[\d.]+$/),
};

/** The ground of the maps, and pictures of single places. */
export const pictures: Routes = (api) => {
  api.get('/outside/maps/:scheme/:zoom/:column/:row', plain(), (request, reply) => {
    const { scheme, ...place } = fields(request.params, tile);
    const [zoom, column, row] = [place.zoom, place.column, place.row].map(Number);
    if (zoom > 22 || Math.max(column, row) >= 2 ** zoom) {
      throw new Refusal({ error_description: 'No such place' }, 404);
    }
    return reply
      .type('image/svg+xml')
      .header('cache-control', 'max-age=86400')
      .send(mapTile(zoom, column, row, scheme === 'dark'));
  });

  api.get('/outside/maps/api/staticmap', plain(), (request, reply) => {
    const { center, zoom, size, markers } = fields(request.query, picture);
    const [width, height] = size.split('x').map(Number);
    const [colour, place] = markers.replace('color:', '').split('|');
    const numbers = (pair: string) => pair.split(',').map(Number);
    const marker = { place: numbers(place), colour };
    return reply
      .type('image/svg+xml')
      .send(staticMap({ center: numbers(center), zoom: Number(zoom), width, height, marker }));
  });
};
