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

export interface BookedVehicle {
  code: string;
  size: string;
  make_model: string;
  transmission_type: string;
  vendor: { name: string };
  pick_up_location: { id?: string; name: string; address: string; counter?: string };
  drop_off_location: { name: string; address: string };
  rate_total: string | number;
  estimated_total: string | number;
  image?: string;
  passengers: number;
  bags: number;
  unlimited_distance?: boolean;
  has_air_conditioning?: boolean;
}
