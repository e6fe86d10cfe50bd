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

/** Along the surface of the earth, as one flies. */
export function milesFlown(from: Point, to: Point): number {
  const [latitude, otherLatitude, apart] = [from.latitude, to.latitude, to.longitude - from.longitude].map(
    (degrees) => (degrees * Math.PI) / 180,
  );
  const cosine =
    Math.sin(latitude) * Math.sin(otherLatitude) +
    Math.cos(latitude) * Math.cos(otherLatitude) * Math.cos(apart);
  return 3959 * Math.acos(Math.min(1, cosine));
}
