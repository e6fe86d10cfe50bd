import dayjs from 'dayjs';

/** Further ahead nobody knows how full a flight will be. */
const maxDaysPredictions = 15;

/** A member who is used to see predictions has to be told why there are none. `flightDate` begins with the day. */
export function isBeyondPredictions(features: readonly string[], flightDate = ''): boolean {
  const [day] = flightDate.split('~');
  const hasPredictions = features.some((name) => /^flight_load_predictions(_v2)?$/.test(name));
  return hasPredictions && dayjs(day).diff(dayjs(), 'day') > maxDaysPredictions;
}
