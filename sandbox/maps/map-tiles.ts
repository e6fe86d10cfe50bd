import { createRequire } from 'node:module';
import { feature, mesh } from 'topojson-client';

/** Of the square world map: 0 to 1 from west to east and from north to south. */
type Point = readonly [x: number, y: number];
type Box = readonly [left: number, top: number, right: number, bottom: number];
type Line = readonly Point[];

/** As the atlas has it, in degrees: longitudes and latitudes. */
interface Shape {
  line: Position[];
  box: Bounds;
}
type Position = number[];
type Bounds = readonly [west: number, south: number, east: number, north: number];

const light = {
  water: '#cfe2e6',
  land: '#f5f3ec',
  border: '#b9b4a6',
  park: '#d9e7cf',
  street: '#ffffff',
  kerb: '#dfdbcf',
  road: '#f7dfa9',
  verge: '#dfc489',
};
const dark: typeof light = {
  water: '#0a1b24',
  land: '#182830',
  border: '#4a5c66',
  park: '#1b332b',
  street: '#2b3f4a',
  kerb: '#121f27',
  road: '#5a4c2f',
  verge: '#121f27',
};

export const SIZE = 256;
/** Five kilometres: corners are rounded alike in all tiles that see them. */
const LEAST_MARGIN = 2 ** -13;
/** As wide as the largest tiles whose coasts are rounded: the corners of what is cut out get lost too. */
const MOST_MARGIN = 2 ** -9;

export function point([longitude, latitude]: Position): Point {
  const sine = Math.sin((Math.max(-85, Math.min(85, latitude)) * Math.PI) / 180);
  return [(longitude + 180) / 360, 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)];
}

/** Of a box and what lies around it. */
function bounds([left, top, right, bottom]: Box): Bounds {
  const margin = Math.max(LEAST_MARGIN, Math.min(MOST_MARGIN, right - left));
  const longitude = (x: number) => x * 360 - 180;
  const latitude = (y: number) => (Math.atan(Math.sinh(Math.PI * (1 - 2 * y))) * 180) / Math.PI;
  return [
    longitude(left - margin),
    latitude(bottom + margin),
    longitude(right + margin),
    latitude(top - margin),
  ];
}

function shape(line: Position[]): Shape {
  const box: [number, number, number, number] = [Infinity, 90, -Infinity, -90];
  for (const [longitude, latitude] of line) {
    box[0] = Math.min(box[0], longitude);
    box[1] = Math.min(box[1], latitude);
    box[2] = Math.max(box[2], longitude);
    box[3] = Math.max(box[3], latitude);
  }
  return { line, box };
}

/** Land across the date line goes on beyond the edge of the map, and so stands at both edges. */
function unbroken(ring: Position[]): Position[][] {
  const isFar = (from: Position, to: Position) => Math.abs(to[0] - from[0]) > 180;
  if (!ring.some((to, index) => index && isFar(ring[index - 1], to))) return [ring];
  let turn = 0;
  const whole = ring.map((to, index) => {
    if (index && isFar(ring[index - 1], to)) turn += to[0] < 0 ? 360 : -360;
    return [to[0] + turn, to[1]];
  });
  // Around the pole it does not come back to its start.
  if (turn) whole.push([whole[0][0] + turn, -90], [whole[0][0], -90]);
  return [-360, 0, 360].map((shift) => whole.map(([longitude, latitude]) => [longitude + shift, latitude]));
}

type MeshInput = Parameters<typeof mesh>;
type Atlas = MeshInput[0] & { objects: Record<'countries' | 'land', NonNullable<MeshInput[1]>> };

let world: { coasts: Shape[]; borders: Shape[] } | undefined;

/** Read with the first tile: the file is large. */
function readWorld() {
  const atlas = createRequire(import.meta.url)('world-atlas/countries-10m.json') as Atlas;
  const { countries, land } = atlas.objects;
  const lands = feature(atlas, land);
  return {
    coasts: ('features' in lands ? lands.features : [lands])
      .flatMap(({ geometry }) => (geometry.type === 'MultiPolygon' ? geometry.coordinates.flat() : []))
      .flatMap(unbroken)
      .map(shape),
    borders: mesh(atlas, countries, (a, b) => a !== b)
      .coordinates.flatMap(pieces)
      .map(shape),
  };
}

/** Long lines in pieces, so that a tile draws few of them. */
const pieces = (line: Position[]): Position[][] =>
  line.length > 60 ? [line.slice(0, 60), ...pieces(line.slice(59))] : [line];

const meets = (a: Bounds, b: Bounds) => a[0] <= b[2] && a[2] >= b[0] && a[1] <= b[3] && a[3] >= b[1];

/** What of an area lies inside the box. */
function clipped(ring: Position[], box: Bounds): Position[] {
  let kept = ring;
  for (const side of [0, 1, 2, 3]) {
    const axis = side % 2;
    const isInside = (p: Position) => (side < 2 ? p[axis] >= box[side] : p[axis] <= box[side]);
    const all = kept;
    const next: Position[] = [];
    all.forEach((to, index) => {
      const from = all.at(index - 1) as Position;
      if (isInside(from) !== isInside(to)) {
        const part = (box[side] - from[axis]) / (to[axis] - from[axis]);
        next.push([from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part]);
      }
      if (isInside(to)) next.push(to);
    });
    kept = next;
  }
  return kept;
}

const cut = (coasts: Shape[], box: Bounds): Shape[] =>
  coasts
    .filter((coast) => meets(coast.box, box))
    .map((coast) => ({ ...coast, line: clipped(coast.line, box) }))
    .filter(({ line }) => line.length > 2);

const regions = new Map<string, Shape[]>();

/** The coasts of the region around a small tile, which are kept: whole continents take long to cut. */
function region(coasts: Shape[], [left, top]: Box): Shape[] {
  const size = 2 ** -8;
  const [column, row] = [Math.floor(left / size), Math.floor(top / size)];
  const name = `${column} ${row}`;
  const box: Box = [column * size, row * size, (column + 1) * size, (row + 1) * size];
  const kept = regions.get(name) ?? cut(coasts, bounds(box));
  regions.set(name, kept);
  return kept;
}

/** Cuts the corners of an area, twice. */
function rounded(ring: Line, times = 2): Line {
  if (!times) return ring;
  const cut = ring.flatMap((a, index) => {
    const b = ring[(index + 1) % ring.length];
    return [
      [a[0] * 0.75 + b[0] * 0.25, a[1] * 0.75 + b[1] * 0.25],
      [a[0] * 0.25 + b[0] * 0.75, a[1] * 0.25 + b[1] * 0.75],
    ] as Point[];
  });
  return rounded(cut, times - 1);
}

/** A number from 0 to 1 that is always the same for the same place. */
function chance(a: number, b: number): number {
  let bits = Math.imul(a, 374761393) ^ Math.imul(b, 668265263);
  bits = Math.imul(bits ^ (bits >>> 13), 1274126177);
  return ((bits ^ (bits >>> 16)) >>> 0) / 2 ** 32;
}

/** The same, gliding from place to place. */
function drift(x: number, y: number): number {
  const [column, row] = [Math.floor(x), Math.floor(y)];
  const ease = (part: number) => part * part * (3 - 2 * part);
  const [u, v] = [ease(x - column), ease(y - row)];
  const between = (j: number) => chance(column, j) * (1 - u) + chance(column + 1, j) * u;
  return between(row) * (1 - v) + between(row + 1) * v;
}

/** Invented streets, so far apart: a bent grid in which some are missing. */
function streets([left, top, right, bottom]: Box, apart: number, seed: number): Line[] {
  const bent = ([x, y]: Point): Point => [
    x + (drift(x / apart / 5 + seed, y / apart / 5) - 0.5) * 3 * apart,
    y + (drift(x / apart / 5, y / apart / 5 + seed + 9) - 0.5) * 3 * apart,
  ];
  const lines: Line[] = [];
  for (const [isAcross, from, to, start, end] of [
    [false, left, right, top, bottom],
    [true, top, bottom, left, right],
  ] as const) {
    for (let i = Math.floor(from / apart) - 2; i <= to / apart + 2; i++) {
      if (chance(2 * i + Number(isAcross), seed) < 0.14) continue;
      const line: Point[] = [];
      for (let step = Math.floor((4 * start) / apart) - 8; step <= (4 * end) / apart + 8; step++) {
        const along = (step * apart) / 4;
        line.push(bent(isAcross ? [along, i * apart] : [i * apart, along]));
      }
      lines.push(line);
    }
  }
  return lines;
}

function parks([left, top, right, bottom]: Box, apart: number): Line[] {
  const areas: Line[] = [];
  for (let i = Math.floor(left / apart) - 1; i <= right / apart + 1; i++) {
    for (let j = Math.floor(top / apart) - 1; j <= bottom / apart + 1; j++) {
      if (chance(i, 7 * j + 3) > 0.4) continue;
      const middle = [(i + chance(i, j + 1)) * apart, (j + chance(i + 5, j)) * apart];
      const radius = apart * (0.1 + 0.2 * chance(j, i));
      const corners = Array.from({ length: 9 }, (_, corner): Point => {
        const reach = radius * (0.55 + 0.8 * chance(31 * i + corner, j));
        const angle = (corner / 9) * 2 * Math.PI;
        return [middle[0] + Math.cos(angle) * reach, middle[1] + Math.sin(angle) * reach];
      });
      areas.push(rounded(corners));
    }
  }
  return areas;
}

/** One picture of the usual web map grid, as SVG. Coasts and borders are true, streets and parks invented. */
export function mapTile(zoom: number, column: number, row: number, isDark = false): string {
  world ??= readWorld();
  const ink = isDark ? dark : light;
  const tiles = 2 ** zoom;
  const box: Box = [column / tiles, row / tiles, (column + 1) / tiles, (row + 1) / tiles];

  // From far away most points of a coast fall together.
  const pixels = (part: number) => (part * tiles * SIZE).toFixed(zoom > 5 ? 1 : 0);
  const draw = (line: Line) =>
    'M' +
    line
      .map(([x, y]) => `${pixels(x - box[0])} ${pixels(y - box[1])}`)
      .filter((point, index, all) => point !== all[index - 1])
      .join('L');
  const path = (lines: Line[], attributes: string) => `<path d="${lines.map(draw).join('')}" ${attributes}/>`;
  const stroke = (lines: Line[], colour: string, width: number) =>
    path(lines, `stroke="${colour}" stroke-width="${width.toFixed(2)}"`);

  const near = bounds(box);
  const land = cut(zoom > 8 ? region(world.coasts, box) : world.coasts, near)
    .map(({ line }) => line.map(point))
    .map((ring) => (zoom > 8 ? rounded(ring) : ring));
  const borders = world.borders
    .filter((border) => meets(border.box, near))
    .map(({ line }) => line.map(point));
  // Water and land lie side by side: one under the other would shine through at the edges of the tile.
  const [west, south, east, north] = near;
  const all = [
    [west, north],
    [east, north],
    [east, south],
    [west, south],
  ].map(point);

  // Streets keep their width on the ground, within what the eye likes.
  const scale = 2 ** (zoom - 13);
  const width = (pixels: number, least: number, most: number) =>
    Math.max(least, Math.min(most, pixels * scale));
  let ways = '';
  if (zoom > 11) ways += stroke(streets(box, 2 ** -15.6, 1), ink.street, width(2, 0.7, 9));
  if (zoom > 8) {
    const green = parks(box, 2 ** -12.8);
    ways += path(green, `fill="${ink.park}"`);
  }
  if (zoom > 10) {
    const lines = streets(box, 2 ** -14, 2);
    ways += stroke(lines, ink.kerb, width(4.6, 1.6, 15)) + stroke(lines, ink.street, width(3.4, 1, 12.5));
  }
  if (zoom > 7) {
    const lines = streets(box, 2 ** -11.6, 3);
    ways += stroke(lines, ink.verge, width(6.4, 1.6, 19)) + stroke(lines, ink.road, width(4.8, 1, 16));
  }

  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="0 0 ${SIZE} ${SIZE}">` +
    path([all, ...land], `fill="${ink.water}" fill-rule="evenodd"`) +
    `<clipPath id="land">${path(land, 'clip-rule="evenodd"')}</clipPath>` +
    path(land, `fill="${ink.land}" fill-rule="evenodd"`) +
    `<g clip-path="url(#land)" fill="none" stroke-linecap="round" stroke-linejoin="round">${ways}</g>` +
    `<g fill="none" stroke-dasharray="6 3">${stroke(borders, ink.border, 1)}</g></svg>`
  );
}
