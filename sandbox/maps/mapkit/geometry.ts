import type { CoordinateData, CoordinateRegionData } from 'apple-mapkit';

/** As the real one, it takes no texts. */
export class Coordinate implements CoordinateData {
  latitude: number;
  longitude: number;

  constructor(latitude = 0, longitude = 0) {
    for (const value of [latitude, longitude]) {
      if (!Number.isFinite(value)) throw new TypeError(`MapKit wants a number, not ${JSON.stringify(value)}`);
    }
    this.latitude = latitude;
    this.longitude = longitude;
  }
}

/** A piece of the square world map, whose sides are 1 long. */
export class MapRect {
  origin: { x: number; y: number };
  size: { width: number; height: number };

  constructor(x: number, y: number, width: number, height: number) {
    this.origin = { x, y };
    this.size = { width, height };
  }

  toCoordinateRegion(): CoordinateRegionData {
    const { x, y } = this.origin;
    const { width, height } = this.size;
    const latitude = (down: number) => (Math.atan(Math.sinh(Math.PI * (1 - 2 * down))) * 180) / Math.PI;
    const [north, south] = [latitude(y), latitude(y + height)];
    return {
      center: new Coordinate((north + south) / 2, (x + width / 2) * 360 - 180),
      span: { latitudeDelta: north - south, longitudeDelta: width * 360 },
    };
  }
}
