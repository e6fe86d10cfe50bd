import dayjs from 'dayjs';
import { CarDetails } from '@app/cars/summary/car-details.model';

/** A rental that was booked. */
export interface CarItinerary {
  id: string | number;
  /** Of the rental company. */
  confirmation_id: string;
  /** Of `vehicle.rate_total`. */
  currency: string;
  driver_first_name: string;
  driver_last_name: string;
  /** Paid in advance. */
  payment_rule?: { amount: string | number; currency: string };
  /** "2027-06-07 10:00:00", at the place itself. */
  pick_up_datetime: string;
  drop_off_datetime: string;
  is_canceled: boolean;
  /** Days. */
  rental_duration?: number;
  vehicle: BookedVehicle;
}

export interface BookedVehicle extends CarDetails {
  code: string;
  vendor: { name: string };
  pick_up_location: CarDetails['pick_up_location'] & { id?: string };
  rate_total: string | number;
  estimated_total: string | number;
}

/** What its card shows of it. */
export type KnownRental = Pick<CarItinerary, 'pick_up_datetime' | 'drop_off_datetime'> & {
  vehicle: CarDetails;
};

/** Until three days before it begins, by the clock of the phone. */
export const isCancelable = ({ pick_up_datetime, is_canceled }: CarItinerary): boolean =>
  !is_canceled && dayjs(pick_up_datetime).diff(dayjs(), 'hour', true) >= 72;

/** Amounts come as numbers or as texts. */
export const amountOf = (amount: string | number): string => Number(amount).toFixed(2);
