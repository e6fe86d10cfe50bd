import { mapTile, point, SIZE } from './map-tiles.ts';

interface StaticMap {
  center: number[];
  zoom: number;
  width: number;
  height: number;
  marker: { place: number[]; colour: string };
}

/** A picture of a place with one marker, as SVG. Places are latitude and longitude. */
export function staticMap({ center, zoom, width, height, marker }: StaticMap): string {
  const pixels = ([latitude, longitude]: number[]) =>
    point([longitude, latitude]).map((part) => part * 2 ** zoom * SIZE);
  const [x, y] = pixels(center);
  // On whole pixels the tiles join without seams.
  const [left, top] = [Math.round(x - width / 2), Math.round(y - height / 2)];

  let ground = '';
  for (let column = Math.floor(left / SIZE); column * SIZE < left + width; column++) {
    for (let row = Math.floor(top / SIZE); row * SIZE < top + height; row++) {
      const tile = Buffer.from(mapTile(zoom, column, row)).toString('base64');
      ground += `<image x="${column * SIZE}" y="${row * SIZE}" href="data:image/svg+xml;base64,${tile}"/>`;
    }
  }
  const [markerX, markerY] = pixels(marker.place);
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${left} ${top} ${width} ${height}">` +
    `${ground}<g transform="translate(${markerX} ${markerY})" stroke="#fff" stroke-width="1.5">` +
    `<path d="M0 0C-2-9-10-12-10-21a10 10 0 0 1 20 0C10-12 2-9 0 0Z" fill="${marker.colour}"/>` +
    `<circle cy="-21" r="3" fill="#fff"/></g></svg>`
  );
}
