import { isPaidAtHotel, Room } from '@app/hotels/details/rooms/room.model';
import { Credits } from '@app/rewards/credits/credits.service';
import type { InsuranceTraveler } from './hotel-booking.model';

/** What is paid when. The hotel takes its fees itself. */
interface DueAmounts {
  dueToday: number;
  /** Of a room that is paid at the hotel. */
  dueAtCheckin: number;
  feesAtHotel: number;
  totalCost: number;
}

/** What a booking costs. All of it adds up to the cent. */
export interface BookingSums extends DueAmounts {
  currency: string;
  /** All rooms for all nights, before the discount. */
  rooms: number;
  discount: number;
  taxes: number;
  insurance: number;
  credit: number;
  /** The credit comes off the discounted rooms first, and only what is left of it off the taxes. */
  roomsWithCredit: number;
  taxesWithCredit: number;
  /** What the reservation takes off the member's credits, in US dollars with all their decimals. */
  creditInDollars: number;
  /** The same in US dollars, where prices are in another currency and the room has dollar prices too. */
  inDollars?: DueAmounts;
}

/** A room and what it costs, for everything that shows prices. */
export interface PricedRoom {
  room: Room;
  sums: BookingSums;
  /** Whose insurance is in the sums. */
  insured?: InsuranceTraveler[];
}

export interface BookingExtras {
  /** For all travelers, in the currency of the room and in US dollars. */
  insurance?: { amount: number; inDollars: number };
  /** What the member may spend on this room, in its currency. */
  credits?: Credits | null;
}

/** The one place where the amounts of a booking are worked out. */
export function bookingSums(room: Room, currency: string, extras: BookingExtras = {}): BookingSums {
  const { insurance = { amount: 0, inDollars: 0 }, credits } = extras;
  const total = toTheCent(room.total);
  const taxes = taxesOf(room);
  const discount = discountOf(room);
  const credit = toTheCent(Math.min(credits?.display_amount ?? 0, total));
  const creditOnRooms = Math.min(credit, total - taxes);

  const isInDollars = currency === 'USD';
  const dollarPrices = isInDollars ? room : room.source_prices;
  const creditInDollars = credits && credit ? dollarsOf(credits, credit, dollarPrices?.total) : 0;
  const isPaidLater = isPaidAtHotel(room);
  return {
    currency,
    rooms: toTheCent(total - taxes + discount),
    discount,
    taxes,
    insurance: toTheCent(insurance.amount),
    credit,
    roomsWithCredit: toTheCent(total - taxes + discount - creditOnRooms),
    taxesWithCredit: toTheCent(taxes - (credit - creditOnRooms)),
    creditInDollars,
    ...dueAmounts(room, isPaidLater, toTheCent(insurance.amount), credit),
    inDollars:
      isInDollars || !dollarPrices
        ? undefined
        : dueAmounts(dollarPrices, isPaidLater, insurance.inDollars, creditInDollars),
  };
}

/** Nothing is never -0, which would read "-$0.00". */
export const toTheCent = (amount: number) => Math.round(amount * 100) / 100 + 0;

function dueAmounts(
  prices: Pick<Room, 'total' | 'total_fee_due_at_property'>,
  isPaidLater: boolean,
  insurance: number,
  credit: number,
): DueAmounts {
  const total = toTheCent(prices.total);
  const fees = toTheCent(prices.total_fee_due_at_property ?? 0);
  return {
    dueToday: toTheCent(isPaidLater ? insurance : total + insurance - credit),
    dueAtCheckin: isPaidLater ? total : 0,
    feesAtHotel: fees,
    totalCost: toTheCent(total + fees + insurance - credit),
  };
}

function taxesOf({ multiple_room_prices: rooms, taxes_and_fees = 0 }: Room): number {
  return toTheCent(
    rooms?.length ? rooms.reduce((sum, room) => sum + room.taxes_and_fees, 0) : taxes_and_fees,
  );
}

/** One cent is what is left of rounding. */
function discountOf({ total_discount_amount = 0 }: Room): number {
  return total_discount_amount > 0.01 ? toTheCent(total_discount_amount) : 0;
}

/** A room without dollar prices takes the same share of the dollars as of the credits. */
const dollarsOf = ({ credit, display_amount }: Credits, used: number, total?: number) =>
  total === undefined ? (credit * used) / display_amount : Math.min(credit, total);
