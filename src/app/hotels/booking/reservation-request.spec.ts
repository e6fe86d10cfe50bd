/*
 * Pins the JSON that a reservation sends, and not just the object behind it. One booking serves as
 * the base, and each test overrides what it needs. The first test covers a plain booking, the
 * second one the optional fields.
 */
import { UTMParams } from '@app/core/store/shared/utm-params/utm-params.model';
import { Room } from '@app/hotels/details/rooms/room.model';
import { PaymentInformation } from '@app/payments/card/payment-information';
import { BookingSums } from './booking-sums';
import { HotelBooking } from './hotel-booking.model';
import { reservationRequest } from './reservation-request';

/**
 * A third of 80 has endless decimals, which shows whether the credit is rounded on its way. The
 * second guest has no contact data, so that of the first has to be used.
 */
const booking: HotelBooking = {
  room: { hotel_id: '021H42', rest_booking_token: 'offer-1' } as Room,
  sums: { currency: 'EUR', creditInDollars: 80 / 3 } as BookingSums,
  guests: [
    {
      firstName: 'Ana',
      lastName: 'Reis',
      email: 'ana@example.com',
      phone: '1|555|1234567',
      adults: 2,
      children: [5, 7],
    },
    { firstName: 'Leo', lastName: 'Marsh', email: '', phone: '', adults: 1, children: [] },
  ],
  checkin: '2027-06-07',
  checkout: '2027-06-11',
  insured: [],
  payment: new PaymentInformation({ cardNumber: '4111 1111 1111 1111' }),
  isBusiness: false,
  allowRepeatBooking: false,
  coTravelers: [],
  utm: { utmAffiliate: 'crew', utmSource: 'mail', utmMedium: '', utmCampaign: 'june' } as UTMParams,
};

/**
 * The merge is shallow: an override such as `payment` replaces the whole value. Going through JSON
 * drops the fields that are undefined, as sending does.
 */
const bodyOf = (own: Partial<HotelBooking> = {}) =>
  JSON.stringify(reservationRequest({ ...booking, ...own }));

describe('the body of a reservation', () => {
  it('has the fields that the API expects, in its order, and none without a value', () => {
    // The payment is taken out, as it has many fields of its own and is checked separately below.
    const { payment_info, ...body } = JSON.parse(bodyOf());
    // Comparing texts makes the order of the fields count, which `toEqual` would ignore.
    expect(JSON.stringify(body)).toBe(
      JSON.stringify({
        affiliate: 'crew',
        booking_currency: 'EUR',
        email: 'ana@example.com',
        hotel_id: '021H42',
        insurance: {},
        is_multiple_booking: false,
        platform: 'App',
        rest_booking_token: 'offer-1',
        room_occupancies: [
          { adults: 2, children: [5, 7], first_name: 'Ana', last_name: 'Reis' },
          { adults: 1, children: [], first_name: 'Leo', last_name: 'Marsh' },
        ],
        trip_reason: 'Leisure',
        utm_source: 'mail',
        utm_medium: '',
        utm_campaign: 'june',
      }),
    );
    // The spaces of the card number are gone, and a payment without a state gets "OUT".
    expect(payment_info).toMatchObject({ cc_number: '4111111111111111', state: 'OUT' });
    // The end of the pattern holds the credit as the last field, with its decimals unrounded: 80 /
    // 3 is sent as 26.6666 and more.
    expect(JSON.stringify(payment_info)).toMatch(
      /"phone_number":"1\|555\|1234567","credit_applied":26\.6666\d+}$/,
    );
  });

  it('has all that a booking can bring along, where the API expects it', () => {
    const ana = { firstName: 'Ana', lastName: 'Reis', dateOfBirth: '1988-04-12', email: 'ana@example.com' };
    // One field is enough, since co-travelers are passed on as they are.
    const coTraveler = { email: 'leo@example.com' } as HotelBooking['coTravelers'][number];
    const body = bodyOf({
      acceptNonRefundable: true,
      allowRepeatBooking: true,
      insured: [ana],
      isBusiness: true,
      payment: new PaymentInformation({ state: 'CA' }),
      preReservationId: 'held-1',
      resuming: true,
      coTravelers: [coTraveler],
      riskifiedSid: 'beacon',
      smartlookUrl: 'recording',
      nativeUserAgent: 'phone',
      saveCard: true,
    });
    const traveler = {
      first_name: 'Ana',
      last_name: 'Reis',
      email: 'ana@example.com',
      birth_date: '1988-04-12',
      passenger_id: '',
    };
    // The insurance runs for the stay itself, from check-in to check-out.
    const insurance = { from: '2027-06-07', to: '2027-06-11', travelers: [traveler] };
    // `acceptNonRefundable` has its place between two fields that follow each other directly in
    // the first test, where it has no value.
    expect(body).toMatch(/^{"affiliate":"crew","acceptNonRefundable":true,"booking_currency"/);
    expect(body).toContain(`"insurance":${JSON.stringify(insurance)},"is_multiple_booking":true,`);
    expect(body).toContain('"state":"CA"');
    expect(body).toContain('"trip_reason":"Business"');
    // Cutting from this field to the end of the body also proves that nothing comes after
    // `saveCard`.
    expect(body.slice(body.indexOf('"pre_reservation_id"'))).toBe(
      '"pre_reservation_id":"held-1","resuming":true,"co_travelers":[{"email":"leo@example.com"}],' +
        '"riskified_sid":"beacon","smartlook_url":"recording","native_user_agent":"phone","saveCard":true}',
    );
  });
});
