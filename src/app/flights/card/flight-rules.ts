import { nightsBetween } from '@app/core/dates/day';
import { FlightBadgeType } from './flight-badge.component';
import { Flight, FlightSegment } from './flight.model';

/** So many days after its first departure a journey ends. */
export function daysLater(segments: readonly FlightSegment[]): number {
  const [first, last] = [segments[0], segments[segments.length - 1]];
  return nightsBetween(first.departureDate, last.departureDate) + last.dayDiff;
}

/** "1:50" of "01:50" */
export const shownTime = (time: string) => time.replace(/^0/, '');

/** Where and when a journey begins, and where it ends. */
export function endsOf(first: FlightSegment, last = first) {
  return [
    {
      day: first.departureDate,
      time: shownTime(first.departureTime),
      meridian: first.departureMeridian,
      code: first.departureAirportCode,
      city: first.departureCity,
    },
    {
      day: last.arrivalDate,
      time: shownTime(last.arrivalTime),
      meridian: last.arrivalMeridian,
      code: last.arrivalAirportCode,
      city: last.arrivalCity,
    },
  ];
}

/** Whether there are seats to choose. That the API calls the flight sold out has no part in this. */
export function isAvailable(flight: Flight, isConfirmedDiscount: boolean): boolean {
  const { discount, economyClass, firstClass } = flight;
  if (discount.PS === false) return true;
  if (discount.PS) return !(economyClass.ps === 'N' && isConfirmedDiscount);
  return economyClass.sa !== 'N' || economyClass.ps !== 'N' || !!firstClass;
}

/** A sum, the name of what stands in its place, or nothing. */
export type ShownFare = `$${string}` | 'free' | 'discount' | 'sold_out' | '';

/** Of the first cabin that has one. */
export function fareOf(flight: Flight, isConfirmedDiscount: boolean): ShownFare {
  if (flight.labels.soldOut || !isAvailable(flight, isConfirmedDiscount)) return 'sold_out';
  const fares = [flight.economyClass, flight.firstClass].map((cabin) =>
    cabin?.available === 'Y' ? shownFare(cabin.fare) : '',
  );
  const fare = fares.find((text) => text) ?? '';
  return fare && isConfirmedDiscount ? 'discount' : fare;
}

function shownFare(fare: number | string): ShownFare {
  if (fare === 'N/A') return '';
  return String(fare) === '0' ? 'free' : `$${Number(fare).toFixed(2)}`;
}

/** Some of its seats cost more than others. */
export function hasSeveralFares({ economyClass, firstClass }: Flight): boolean {
  const cabins = [economyClass, firstClass];
  return (
    cabins.every((cabin) => cabin?.available === 'Y') ||
    cabins.some((cabin) => cabin?.ps === 'Y' && cabin.sa === 'Y')
  );
}

/** What stands above a flight. That it is sold out takes the place of its fare. */
export function badgesOf({ labels, segments }: Flight): FlightBadgeType[] {
  const days = labels.overnight ? daysLater(segments) : 0;
  const badges: FlightBadgeType[] = [];
  if (days > 0) badges.push(days === 1 ? 'arrives_1_day_later' : 'arrives_n_days_later');
  if (labels.fastest) badges.push('fastest');
  return badges;
}
