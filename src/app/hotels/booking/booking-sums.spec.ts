/*
 * Runs a table of rooms, currencies and extras through `bookingSums` and compares the price rows,
 * what is due when, the credit and the dollar amounts. The rows are also added up in two ways,
 * once with the credit taken off rooms and taxes and once with it as an amount of its own. Both
 * must give what is paid today and at check-in together.
 */
import { Room } from '@app/hotels/details/rooms/room.model';
import { BookingExtras, bookingSums, toTheCent } from './booking-sums';

const insured = (amount: number, inDollars = amount) => ({ insurance: { amount, inDollars } });
/**
 * `credit` is the dollar value of `display_amount`, so the two differ only for rooms in other
 * currencies.
 */
const holding = (display_amount: number, credit = display_amount) => ({
  credits: { display_amount, display_unit: '', credit },
});

const ribeira = { total: 472, taxes_and_fees: 74, total_discount_amount: 20 };
/**
 * `source_prices` is the dollar side, with a fee that the euro side lacks. So a booking whose room
 * is covered by credit costs 0 in euros and 10.01 in dollars.
 */
const ribeiraInEuros = {
  total: 434.27,
  taxes_and_fees: 68.09,
  total_discount_amount: 18.41,
  source_prices: { total: 472.03, total_fee_due_at_property: 10.01 },
};
/**
 * Without `source_prices` there are no dollar amounts, and the credit is converted by its own
 * ratio: using 8024.17 of 16048.34 takes half of 802.43, which is 401.215 and stays unrounded.
 */
const inPesos = { total: 8024.17, taxes_and_fees: 1258.31 };
/**
 * The taxes are added up from the two rooms, 11.72 + 11.73 = 23.45. That leaves 602.22 for the
 * rooms after the discount, so a credit of 605.55 pays them and 3.33 of the taxes, of which 20.12
 * remain.
 */
const twoRooms = {
  total: 625.67,
  number_of_rooms: 2,
  total_discount_amount: 12.34,
  multiple_room_prices: [
    { subtotal: 307.28, taxes_and_fees: 11.72 },
    { subtotal: 307.28, taxes_and_fees: 11.73 },
  ],
};
const later = { payment_date: 'checkIn' };
const fees = { total_fee_due_at_property: 9.21 };

interface Case {
  room: Partial<Room>;
  currency?: string;
  extras?: BookingExtras;
  /** As the rate detail shows them: rooms, insurance, taxes, discount. */
  rows: [number, number, number, number];
  /** Today, at check-in, and with all that the hotel takes. */
  due: [number, number, number];
  credit?: [amount: number, inDollars: number];
  /**
   * In the order of `due`. Left out where no dollar amounts are given: for a room that is in
   * dollars already, or one without dollar prices.
   */
  inDollars?: [number, number, number];
}

describe('what a booking costs', () => {
  // A room that is paid at the hotel moves its total from today to check-in: 49 of insurance now,
  // 472 later, and the 9.21 of fees only in the last amount, 530.21.
  it.each<[string, Case]>([
    [
      'four nights with a discount, one traveler and some credit',
      {
        room: ribeira,
        extras: { ...insured(24.5), ...holding(125) },
        rows: [293, 24.5, 74, 20],
        due: [371.5, 0, 371.5],
        credit: [125, 125],
      },
    ],
    [
      'two rooms, two travelers and credit that pays a part of the taxes',
      {
        room: twoRooms,
        extras: { ...insured(49.98), ...holding(605.55) },
        rows: [12.34, 49.98, 20.12, 12.34],
        due: [70.1, 0, 70.1],
        credit: [605.55, 605.55],
      },
    ],
    [
      'more credit than two rooms cost, with fees at the hotel',
      {
        room: { ...twoRooms, ...fees },
        extras: { ...insured(49), ...holding(1000.01) },
        rows: [12.34, 49, 0, 12.34],
        due: [49, 0, 58.21],
        credit: [625.67, 625.67],
      },
    ],
    [
      'prices with more decimals than cents have',
      {
        room: { total: 472.004, taxes_and_fees: 74.004, total_fee_due_at_property: 9.214 },
        extras: { ...insured(24.504), ...holding(125.236) },
        rows: [272.76, 24.5, 74, 0],
        due: [371.26, 0, 380.47],
        credit: [125.24, 125.236],
      },
    ],
    ['nothing but a room', { room: { total: 333.33 }, rows: [333.33, 0, 0, 0], due: [333.33, 0, 333.33] }],
    [
      'a discount of one cent, which no screen shows',
      { room: { ...ribeira, total_discount_amount: 0.01 }, rows: [398, 0, 74, 0], due: [472, 0, 472] },
    ],
    [
      'a room that is paid at the hotel',
      {
        room: { ...ribeira, ...later, ...fees },
        extras: insured(49),
        rows: [418, 49, 74, 20],
        due: [49, 472, 530.21],
      },
    ],
    [
      'euros, two travelers and some credit',
      {
        room: { ...ribeiraInEuros, ...fees },
        currency: 'EUR',
        extras: { ...insured(45.08, 49), ...holding(115.01, 125.01) },
        rows: [269.58, 45.08, 68.09, 18.41],
        due: [364.34, 0, 373.55],
        credit: [115.01, 125.01],
        inDollars: [396.02, 0, 406.03],
      },
    ],
    [
      'euros and more credit than the room costs',
      {
        room: ribeiraInEuros,
        currency: 'EUR',
        extras: holding(900, 978.26),
        rows: [18.41, 0, 0, 18.41],
        due: [0, 0, 0],
        credit: [434.27, 472.03],
        inDollars: [0, 0, 10.01],
      },
    ],
    [
      'euros, paid at the hotel',
      {
        room: { ...ribeiraInEuros, ...later },
        currency: 'EUR',
        extras: insured(22.54, 24.5),
        rows: [384.59, 22.54, 68.09, 18.41],
        due: [22.54, 434.27, 456.81],
        inDollars: [24.5, 472.03, 506.54],
      },
    ],
    [
      'pesos without dollar prices, and some credit',
      {
        room: inPesos,
        currency: 'MXN',
        extras: holding(1500.5, 75.03),
        rows: [5265.36, 0, 1258.31, 0],
        due: [6523.67, 0, 6523.67],
        credit: [1500.5, 75.03],
      },
    ],
    [
      'pesos without dollar prices, and more credit than the room costs',
      {
        room: inPesos,
        currency: 'MXN',
        extras: { ...insured(416.5, 24.5), ...holding(16048.34, 802.43) },
        rows: [0, 416.5, 0, 0],
        due: [416.5, 0, 416.5],
        credit: [8024.17, 401.215],
      },
    ],
  ])(
    'is right for %s',
    (_case, { room, currency = 'USD', extras, rows, due, credit = [0, 0], inDollars }) => {
      const sums = bookingSums(room as Room, currency, extras);
      const { roomsWithCredit, taxesWithCredit, insurance, discount, dueToday, dueAtCheckin } = sums;
      expect([roomsWithCredit, insurance, taxesWithCredit, discount]).toEqual(rows);
      // The hotel's fees are in `totalCost` but in none of the rows, so the rows are held against
      // the two due amounts. Rounding removes what adding binary fractions leaves over.
      const whole = toTheCent(dueToday + dueAtCheckin);
      expect(toTheCent(roomsWithCredit + insurance + taxesWithCredit - discount)).toBe(whole);
      expect(toTheCent(sums.rooms + insurance + sums.taxes - discount - sums.credit)).toBe(whole);
      expect([dueToday, dueAtCheckin, sums.totalCost]).toEqual(due);
      expect([sums.credit, sums.creditInDollars]).toEqual(credit);
      const dollars = sums.inDollars;
      // Without dollar amounts this stays undefined, which matches a case that names none.
      expect(dollars && [dollars.dueToday, dollars.dueAtCheckin, dollars.totalCost]).toEqual(inDollars);
    },
  );
});
