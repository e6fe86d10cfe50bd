import { RateRecord, Room } from '@app/hotels/details/rooms/room.model';

/**
 * A room at another rate. What the record of that rate lacks stays as it was, but never a price that went with the old
 * one.
 */
export function atRate(room: Room, rate: RateRecord): Room {
  const { displayRate, taxesAndFees, totalDiscountAmount, ...given } = rate;
  const total = given.total ?? room.total;
  return {
    ...room,
    nightly_rates: undefined,
    multiple_room_prices: undefined,
    surcharges: undefined,
    source_prices: undefined,
    pay_at_hotel_rate_details: undefined,
    ...given,
    display_rate: displayRate || given.display_rate || total / room.nights / room.number_of_rooms,
    taxes_and_fees: taxesAndFees || (given.taxes_and_fees ?? room.taxes_and_fees),
    total_discount_amount: totalDiscountAmount || given.total_discount_amount,
    rate_before_change: undefined,
  };
}
