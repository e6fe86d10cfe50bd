import { Annotation } from './annotation.ts';
import { CameraZoomRange, Coordinate, CoordinateRegion, CoordinateSpan, MapRect } from './geometry.ts';
import { MapView } from './map.ts';

const style = document.createElement('link');
style.rel = 'stylesheet';
style.href = new URL('leaflet.css', import.meta.url).href;
const styled = new Promise((done) => (style.onload = done));
document.head.append(style);
await styled;

export { Annotation, CameraZoomRange, Coordinate, CoordinateRegion, CoordinateSpan, MapRect, MapView as Map };
