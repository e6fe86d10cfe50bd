import { CarSearch } from '@app/cars/search/car-search.model';
import { environment } from '@app/core/settings/environment';
import { PaymentInformation } from '@app/payments/card/payment-information';

/** Who fetches the car. What isn't known is empty. */
export interface CarDriverInformation {
  firstName: string;
  lastName: string;
  email: string;
  /** The country of the phone: "PT". */
  phoneCountryCode: string;
  /** Without the calling code. */
  phoneNumber: string;
  /** The street line. */
  address: string;
  aptUnit: string;
  city: string;
  state: string;
  zipCode: string;
  /** Two letters, though others may be on file. */
  country: string;
}

/** Whether the company knows enough of the driver. Not all places have states or postal codes. */
export function isDriverComplete(driver: CarDriverInformation): boolean {
  const { firstName, lastName, email, phoneCountryCode, phoneNumber, address, city, country } = driver;
  const needed = [firstName, lastName, email, phoneCountryCode, phoneNumber, address, city];
  return needed.every(Boolean) && /^[A-Z]{2}$/.test(country);
}

interface CarBooking {
  carId: string;
  search: CarSearch;
  driver: CarDriverInformation;
  /** Only for a car that needs a card. */
  payment?: PaymentInformation;
}

/** As the API takes it. */
export const carBookingRequest = ({ carId, search, driver, payment }: CarBooking) => ({
  affiliation: '',
  age: search.age,
  country_of_residence: search.country,
  driver: {
    street: driver.address,
    city: driver.city,
    country: driver.country,
    email: driver.email,
    first_name: driver.firstName,
    flight: { number: '' },
    last_name: driver.lastName,
    phone: { code: driver.phoneCountryCode, number: driver.phoneNumber },
    state: driver.state,
    zipCode: driver.zipCode,
  },
  drop_off_datetime: search.dropoffDateTime,
  drop_off_location_id: search.dropoffLocationId || search.pickupLocationId,
  equipment: {},
  id: carId,
  pick_up_datetime: search.pickupDateTime,
  pick_up_location_id: search.pickupLocationId,
  platform: environment.platform,
  ...(payment && { pay: payment.toJsonCar() }),
});
