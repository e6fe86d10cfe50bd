import { Flight, FlightCabin } from '@app/flights/card/flight.model';

/** A seat to choose: a cabin, for sure (PS) or on stand-by (SA). */
export interface SeatOption {
  classSuffix: 'Y-PS' | 'Y-SA' | 'F-PS' | 'F-SA';
  spaceTranslationKey: 'positive_space' | 'space_available';
  available: boolean;
  fare: number | string;
  /** The program pays for it. */
  discount: boolean;
  programLabel: string;
}

/** The seats of a flight, by cabin. */
export interface CabinOptions {
  economy: SeatOption[];
  firstClass: SeatOption[];
}

export const seatOptionsOf = (flight: Flight): CabinOptions => ({
  economy: optionsOf(flight, 'Y', flight.economyClass),
  firstClass: optionsOf(flight, 'F', flight.firstClass),
});

/** What is chosen until the member chooses: economy, if there is a seat. */
export function defaultSeat(flight: Flight): SeatOption['classSuffix'] | undefined {
  const { economy, firstClass } = seatOptionsOf(flight);
  return [...economy, ...firstClass].find(({ available }) => available)?.classSuffix;
}

/** Economy is sold out, and there is nothing else. */
export const isForNobody = ({ economyClass, firstClass }: Flight) =>
  economyClass?.available === 'N' && (!firstClass || firstClass.available === 'N');

function optionsOf(flight: Flight, serviceClass: 'Y' | 'F', cabin?: FlightCabin): SeatOption[] {
  if (!cabin) return [];
  const { discount, programLabel } = flight;
  const option = (entitlement: 'PS' | 'SA'): SeatOption => ({
    classSuffix: `${serviceClass}-${entitlement}`,
    spaceTranslationKey: entitlement === 'PS' ? 'positive_space' : 'space_available',
    available: cabin.available !== 'N',
    fare: cabin.fare,
    discount: !!discount?.[entitlement] && !programLabel,
    programLabel,
  });
  return [...(cabin.ps === 'Y' ? [option('PS')] : []), ...(cabin.sa === 'Y' ? [option('SA')] : [])];
}
