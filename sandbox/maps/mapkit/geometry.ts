import type {
  CameraZoomRangeData,
  CoordinateData,
  CoordinateRegionData,
  CoordinateSpanData,
} from 'apple-mapkit';

/** The real one refuses texts too. */
function numbers(...values: unknown[]): void {
  const wrong = values.find((value) => typeof value !== 'number' || Number.isNaN(value));
  if (wrong !== undefined) throw new TypeError(`MapKit expected a number, but got ${JSON.stringify(wrong)}`);
}

export class Coordinate implements CoordinateData {
  latitude: number;
  longitude: number;

  constructor(latitude = 0, longitude = 0) {
    numbers(latitude, longitude);
    this.latitude = latitude;
    this.longitude = longitude;
  }
}

export class CoordinateSpan implements CoordinateSpanData {
  latitudeDelta: number;
  longitudeDelta: number;

  constructor(latitudeDelta = 0, longitudeDelta = 0) {
    numbers(latitudeDelta, longitudeDelta);
    this.latitudeDelta = latitudeDelta;
    this.longitudeDelta = longitudeDelta;
  }
}

export class CoordinateRegion implements CoordinateRegionData {
  center: CoordinateData;
  span: CoordinateSpanData;

  constructor(center: CoordinateData = new Coordinate(), span: CoordinateSpanData = new CoordinateSpan()) {
    this.center = center;
    this.span = span;
  }
}

export class CameraZoomRange implements CameraZoomRangeData {
  minCameraDistance: number;
  maxCameraDistance: number;

  constructor(range?: number | Partial<CameraZoomRangeData>, max?: number) {
    const { minCameraDistance = 0, maxCameraDistance = Infinity } =
      typeof range === 'number' ? { minCameraDistance: range, maxCameraDistance: max } : (range ?? {});
    this.minCameraDistance = minCameraDistance;
    this.maxCameraDistance = maxCameraDistance;
  }
}

/** A piece of the square world map, whose sides are 1 long. */
export class MapRect {
  origin: { x: number; y: number };
  size: { width: number; height: number };

  constructor(x = 0, y = 0, width = 0, height = 0) {
    this.origin = { x, y };
    this.size = { width, height };
  }

  toCoordinateRegion(): CoordinateRegion {
    const { x, y } = this.origin;
    const { width, height } = this.size;
    const latitude = (y: number) => (Math.atan(Math.sinh(Math.PI * (1 - 2 * y))) * 180) / Math.PI;
    const [north, south] = [latitude(y), latitude(y + height)];
    return new CoordinateRegion(
      new Coordinate((north + south) / 2, (x + width / 2) * 360 - 180),
      new CoordinateSpan(north - south, width * 360),
    );
  }
}
