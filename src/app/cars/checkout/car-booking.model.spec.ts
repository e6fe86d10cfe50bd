/*
 * Checks how a booking request is put together from a search, a driver and perhaps a card, and
 * which gaps in the driver's details block a booking. Both tests start from one complete driver.
 */
import { CarSearch } from '@app/cars/search/car-search.model';
import { PaymentFormValue, PaymentInformation } from '@app/payments/card/payment-information';
import { CarDriverInformation, carBookingRequest, isDriverComplete } from './car-booking.model';

const driver: CarDriverInformation = {
  firstName: 'Inês',
  lastName: 'Moreau',
  email: 'ines@home.example',
  phoneCountryCode: 'US',
  phoneNumber: '6175550142',
  address: '12 Harbor Street',
  aptUnit: '4',
  city: 'Boston',
  state: 'MA',
  zipCode: '02110',
  country: 'US',
};
/**
 * No place of return is given, so the request falls back to the place of pick-up and names "LIS"
 * for both.
 */
const search = new CarSearch({
  age: '25',
  country: 'PT',
  pickupLocationId: 'LIS',
  pickupIsoDate: '2027-03-28',
  dropoffIsoDate: '2027-03-30',
  pickupTime: '10:00',
  dropoffTime: '23:30',
});

it('books a car with a typed card only where it needs one', () => {
  const payment = new PaymentInformation();
  // The typed forms differ from the sent ones: the number loses its blanks, and "07/29" becomes
  // month "07" and year "2029".
  payment.applyFormValues({
    cardNumber: '4111 1111 1111 1111',
    cardType: 'visa',
    expiration: '07/29',
    ccv: '012',
    firstName: 'Ana',
    lastName: 'Sá',
  } as PaymentFormValue);
  const booked = {
    affiliation: '',
    age: '25',
    country_of_residence: 'PT',
    driver: {
      street: '12 Harbor Street',
      city: 'Boston',
      country: 'US',
      email: 'ines@home.example',
      first_name: 'Inês',
      flight: { number: '' },
      last_name: 'Moreau',
      phone: { code: 'US', number: '6175550142' },
      state: 'MA',
      zipCode: '02110',
    },
    drop_off_datetime: '2027-03-30T23:30:00',
    drop_off_location_id: 'LIS',
    equipment: {},
    id: 'a-car',
    pick_up_datetime: '2027-03-28T10:00:00',
    pick_up_location_id: 'LIS',
    platform: 'App',
  };
  // Strict equality also fails on a key that holds undefined, so this proves that "pay" is absent
  // without a card.
  expect(carBookingRequest({ carId: 'a-car', search, driver })).toStrictEqual(booked);
  expect(carBookingRequest({ carId: 'a-car', search, driver, payment })).toStrictEqual({
    ...booked,
    pay: {
      ccType: 'visa',
      cc_number: '4111111111111111',
      first_name: 'Ana',
      last_name: 'Sá',
      month: '07',
      security_code: '012',
      year: '2029',
    },
  });
});

it.each<[Partial<CarDriverInformation>, boolean]>([
  [{ state: '', zipCode: '', aptUnit: '' }, true],
  [{ phoneCountryCode: '' }, false],
  [{ address: '' }, false],
  [{ city: '' }, false],
  [{ country: 'USA' }, false],
])('a driver with %j is complete: %s', (changes, isComplete) => {
  // Each row overrides the complete driver, so the changed fields alone decide. "USA" fails
  // because a country must be exactly two capital letters.
  expect(isDriverComplete({ ...driver, ...changes })).toBe(isComplete);
});
