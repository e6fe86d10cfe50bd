import { placeCalled, type Place } from './known-places.ts';

/** Places come from two services, each with ids of its own. */
type Source = 'google' | 'arcgis';

export const idOf = (source: Source, { description }: Place) =>
  Buffer.from(`${source} ${description}`).toString('base64url');

export function placeWithId(source: Source, id: string): Place | undefined {
  const text = Buffer.from(id, 'base64url').toString();
  return text.startsWith(`${source} `) ? placeCalled(text.slice(source.length + 1)) : undefined;
}
