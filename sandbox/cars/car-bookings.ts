import type { Member } from '../account/member.ts';
import { chargedCard } from '../payments/charged-card.ts';
import { email, fields, filled, matching, oneOf, optional, record, text } from '../server/fields.ts';
import { refused } from '../server/refusal.ts';

interface Outcome {
  /** In words for people. */
  about: string;
  /** Code and description. */
  refusal?: readonly [error_code: string, error_description: string];
  /** It is booked, but nobody is told. */
  isLost?: boolean;
  /** It is booked, but the answer holds nothing. */
  isEmpty?: boolean;
}

/** What becomes of a booking, by the last name of the driver. */
export const outcomes: Record<string, Outcome> = {
  Badcard: {
    about: 'the card is refused',
    refusal: ['INVALID_PAYMENT', 'Your card was refused. <b>Please use another one.</b>'],
  },
  Soldout: { about: 'somebody else has just taken the car', refusal: ['CAR_SOLDOUT', 'This car is gone.'] },
  Lost: { about: 'booked, but the answer gets lost', isLost: true },
  Empty: { about: 'booked, but the answer holds nothing', isEmpty: true },
};

const country = matching(/^[A-Z]{2}$/);

const form = {
  id: filled,
  country_of_residence: matching(/^([A-Z]{2})?$/),
  drop_off_location_id: filled,
  affiliation: text,
  driver: record,
  equipment: record,
  platform: oneOf('App'),
  pay: optional(record),
};

const driverForm = {
  first_name: filled,
  last_name: filled,
  email,
  phone: record,
  street: filled,
  city: filled,
  state: text,
  zipCode: text,
  country,
  flight: record,
};

const card = { ccType: filled, month: filled, year: matching(/^20\d\d$/) };

/** The widget has an agreement with the company, and doesn't know who sits before it. */
const widgetForm = { id: filled, partner: filled };

/** Which offer is booked, and for whom. */
export function readCarBooking(body: unknown, { record: { account } }: Member) {
  if (record(body) && 'partner' in body) {
    const { id } = fields(body, widgetForm);
    const { firstName, lastName, personalEmail } = account;
    return { id, driver: { firstName, lastName }, email: personalEmail };
  }
  const { id, driver: given, pay } = fields(body, form);
  const driver = fields(given, driverForm);
  fields(driver.phone, { code: country, number: matching(/^\d{4,}$/) });
  fields(driver.flight, { number: text });
  return {
    id,
    driver: { firstName: driver.first_name, lastName: driver.last_name },
    email: driver.email,
    pay,
  };
}

/** How a car is paid: the last digits of the card, or nothing where it is paid at the counter. */
export function cardOf(pay: Record<string, unknown> | undefined, isRequired: boolean): string | undefined {
  if (!isRequired) {
    if (pay) throw refused('INVALID_PAYMENT', 'This car is paid at the counter.');
    return undefined;
  }
  if (!pay) throw refused('INVALID_PAYMENT', 'This car can’t be booked without a card.');
  const { ccType, month, year } = fields(pay, card);
  const typed = { ...pay, cc_type: ccType, expiration_month: month, expiration_year: year };
  return chargedCard({ ...typed, is_worldpay_token: false }, []).lastDigits;
}
