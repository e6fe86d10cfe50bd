/*
 * Checks the page and the parameters that a booking leads to, for different companions, cards and
 * payment choices.
 */
import { reservationPage } from './reservation-page';

/**
 * The undefined `cardType` is missing from the expected parameters; `toEqual` treats both alike.
 */
const card = { fromCard: 'spring', cardLocation: 'home', cardType: undefined };

it.each([
  ['alone', {}, { showCoTravelerModal: true }],
  ['with others', { coTravelers: [{ email: 'a@b.test' }] }, { showCoTravelerModal: false }],
  [
    'from a card, with a card to store',
    { remoteConfigParams: card, params: { saveCard: true } },
    { fromCard: 'spring', cardLocation: 'home', showCoTravelerModal: true, savePayment: true },
  ],
])('leads whoever has booked %s to the reservation', (_, booking, params) => {
  // Each case overrides these defaults. The 0 has to survive as a value and not be dropped as
  // missing.
  const request = { params: {}, coTravelers: null, bestPriceCar: 0, ...booking } as never;
  expect(reservationPage({ itinerary_id: 'EAN:PKG:7' }, request)).toEqual({
    page: '/trips/hotels/itinerary',
    params: { itineraryId: 'EAN:PKG:7', fromCheckout: true, bestPriceCar: 0, ...params },
  });
});
