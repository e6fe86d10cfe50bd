interface Point {
  latitude: number;
  longitude: number;
}

/** As on a flat map: exact enough within a town, and far away stays far. */
const MILES_PER_DEGREE = 69.1;
const shrink = ({ latitude }: Point) => Math.cos((latitude * Math.PI) / 180);

export const milesBetween = (from: Point, to: Point): number =>
  MILES_PER_DEGREE * Math.hypot(to.latitude - from.latitude, (to.longitude - from.longitude) * shrink(from));

/** The point so many miles away, in the direction that a compass calls so many degrees. */
export function pointFrom(from: Point, miles: number, degrees: number): Point {
  const [way, angle] = [miles / MILES_PER_DEGREE, (degrees * Math.PI) / 180];
  return {
    latitude: from.latitude + way * Math.cos(angle),
    longitude: from.longitude + (way * Math.sin(angle)) / shrink(from),
  };
}
