const style = document.createElement('link');
style.rel = 'stylesheet';
style.href = new URL('leaflet.css', import.meta.url).href;
const styled = new Promise((done) => (style.onload = done));
document.head.append(style);
await styled;

export { Annotation } from './annotation.ts';
export { Coordinate } from './geometry.ts';
export { MapView as Map } from './map.ts';
