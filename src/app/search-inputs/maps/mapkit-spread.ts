import type { Map as MapkitMap } from '@apple/mapkit-loader';
import { coordinates } from './map-place';
import { MapItem, MapMarker } from './map.model';
import { Frame, spread } from './spread';

/** Between two labels, in pixels. Their margins, which can be tapped too, may lie over each other. */
const GAP = 4;
const GLIDE_MS = 200;

/** `spreadMarkers` for maps of MapKit. */
export function spreadElements(map: MapkitMap, markers: MapMarker<MapItem>[], taken?: Frame[]): void {
  const mayGlide = !matchMedia('(prefers-reduced-motion: reduce)').matches;
  const frames = markers.map(({ data, element }) => {
    const { x, y } = map.convertCoordinateToPointOnPage(coordinates(data.location));
    const label = element.firstElementChild!.getBoundingClientRect();
    const [width, height] = [label.width + GAP, label.height + GAP];
    return { x: x - width / 2, y: y - height, width, height };
  });
  const spots = spread(frames, map.element!.getBoundingClientRect(), taken);
  for (const [index, { element }] of markers.entries()) {
    const [spot, frame, before] = [spots[index], frames[index], element.style.translate];
    element.style.translate = `${spot.x - frame.x}px ${spot.y - frame.y}px`;
    const after = element.style.translate;
    if (before && before !== after && mayGlide) element.animate({ translate: [before, after] }, GLIDE_MS);
  }
}
