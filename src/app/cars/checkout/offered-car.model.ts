import { Amount } from '@app/cars/results/car.model';
import { CarDetails } from '@app/cars/summary/car-details.model';

/** A car as it can be booked for one search. */
export interface OfferedCar extends CarDetails {
  id: string;
  code: string;
  vendor: { name: string };
  /** Of `rate_total`. */
  currency_code: string;
  /** With taxes. */
  rate_total: Amount;
  rate_total_usd: Amount;
  daily_rate_usd: Amount;
  /** Whether a card is needed to book it. */
  cc_required: boolean;
  /** Days. */
  rental_duration: number;
}
