import { ReportedCar } from '@app/cars/results/car-item';
import { Amount } from '@app/cars/results/car.model';
import { CarDetails } from '@app/cars/summary/car-details.model';

/** A car as it can be booked for one search. */
export type OfferedCar = CarDetails &
  ReportedCar & {
    /** Of `rate_total`. */
    currency_code: string;
    /** With taxes. */
    rate_total: Amount;
    rate_total_usd: Amount;
  };
