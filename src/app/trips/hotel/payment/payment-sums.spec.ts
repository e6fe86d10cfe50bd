/*
 * Checks how the price of a stay is split into rows and summed up. Each case lays its changes over
 * one stay of three nights and names only the sums that matter to it.
 */
import { HotelItinerary } from '../hotel-itinerary.model';
import { paymentSums } from './payment-sums';

const room = { confirmation_number: '7788991', adults: 2, children: 0 };
const stay: Partial<HotelItinerary> = {
  nights: 3,
  room_confirmations: [room],
  subtotal: 260.1,
  taxes_and_fees: 39.9,
  total: 300,
};
const insured = { insured: true, insurance_cost: 20, insurance_cost_before_credit: 20 };

describe('paymentSums', () => {
  // A discount of 10 for 3 nights in 2 rooms is 60: the rooms show 320.10 before it, and the total
  // stays 300. Insurance of 20 and a credit of 50 give 270, but 250 where the insurance was paid
  // before. In binary numbers 0.3 - 0.1 falls just short of 0.2.
  it.each<[string, Partial<HotelItinerary>, Partial<ReturnType<typeof paymentSums>>]>([
    ['a room alone', {}, { rooms: 260.1, insurance: 0, discount: 0, credit: 0, total: 300 }],
    ['insurance and credits', { ...insured, credit_applied: 50 }, { insurance: 20, credit: 50, total: 270 }],
    [
      'insurance that is paid before the room',
      { ...insured, credit_applied: 50, payment_date: 'checkIn' },
      { insurance: 20, total: 250 },
    ],
    ['insurance that was not taken', { ...insured, insured: false }, { insurance: 0, total: 300 }],
    [
      'a discount for each night in each room',
      { promotion_discount_amount: 10, room_confirmations: [room, room] },
      { rooms: 320.1, discount: 60, total: 300 },
    ],
    ['a discount in parts of a cent', { promotion_discount_amount: 10 / 3 }, { rooms: 270.1, discount: 10 }],
    ['cents that binary numbers lack', { total: 0.3, credit_applied: 0.1 }, { total: 0.2 }],
  ])('knows %s', (_, changes, sums) => {
    expect(paymentSums({ itinerary_id: 'EAN:PKG:778899', ...stay, ...changes })).toMatchObject(sums);
  });
});
