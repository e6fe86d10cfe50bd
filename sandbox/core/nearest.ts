interface Point {
  latitude: number;
  longitude: number;
}

/**
 * The points within so many degrees, nearest first. Plain degrees are close enough to rank neighbours when a
 * degree of longitude shrinks with the latitude.
 */
export function nearest<P extends Point>(
  points: readonly P[],
  latitude: number,
  longitude: number,
  within = 360,
): P[] {
  const shrink = Math.cos((latitude * Math.PI) / 180);
  return points
    .map((point) => ({
      point,
      distance: Math.hypot(point.latitude - latitude, (point.longitude - longitude) * shrink),
    }))
    .filter(({ distance }) => distance < within)
    .sort((a, b) => a.distance - b.distance)
    .map(({ point }) => point);
}
