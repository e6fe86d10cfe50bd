import { Credits } from '@app/account/member/credits.service';
import { isPaidAtHotel, Room } from '@app/hotels/details/rooms/room.model';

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
  /** The credit comes off the rooms first: this much. Only the rest of it comes off the taxes. */
  creditOnRooms: number;
  /** What the reservation takes off the member's credits, in US dollars with all their decimals. */
  creditInDollars: number;
  /** The same in US dollars, where the room has dollar prices. */
  inDollars?: DueAmounts;
}

/** A room and what it costs, for everything that shows prices. */
export interface PricedRoom {
  room: Room;
  sums: BookingSums;
}

export interface BookingExtras {
  /** For all travelers, in the currency of the room and in US dollars. */
  insurance?: { amount: number; inDollars: number };
  /** What the member may spend on this room, in its currency. */
  credits?: Credits | null;
}

/** The one place where the amounts of a booking are worked out. */
export function bookingSums(room: Room, currency: string, extras: BookingExtras = {}): BookingSums {
  const { total, source_prices, total_fee_due_at_property = 0 } = room;
  const isPaidLater = isPaidAtHotel(room);
  const discount = room.total_discount_amount ?? 0;
  const taxes = taxesOf(room);
  const insurance = toTheCent(extras.insurance?.amount ?? 0);
  const { display_amount = 0, credit: dollars = 0 } = extras.credits ?? {};
  const credit = toTheCent(Math.min(display_amount, total));
  const creditInDollars = creditShare(credit, display_amount, dollars, currency, source_prices?.total);

  return {
    currency,
    rooms: toTheCent(total - taxes + discount),
    discount,
    taxes,
    insurance,
    credit,
    creditOnRooms: Math.min(credit, toTheCent(total - taxes)),
    creditInDollars,
    ...dueAmounts(isPaidLater, total, total_fee_due_at_property, insurance, credit),
    inDollars:
      source_prices &&
      dueAmounts(
        isPaidLater,
        source_prices.total,
        source_prices.total_fee_due_at_property ?? 0,
        extras.insurance?.inDollars ?? 0,
        creditInDollars,
      ),
  };
}

export const toTheCent = (amount: number) => Math.round(amount * 100) / 100;

function dueAmounts(
  isPaidLater: boolean,
  total: number,
  feesAtHotel: number,
  insurance: number,
  credit: number,
): DueAmounts {
  const due = toTheCent(total + insurance - credit);
  return {
    dueToday: isPaidLater ? insurance : due,
    dueAtCheckin: isPaidLater ? total : 0,
    feesAtHotel,
    totalCost: toTheCent(due + feesAtHotel),
  };
}

function taxesOf({ multiple_room_prices: rooms, taxes_and_fees = 0 }: Room): number {
  return rooms?.length
    ? toTheCent(rooms.reduce((sum, room) => sum + room.taxes_and_fees, 0))
    : taxes_and_fees;
}

function creditShare(used: number, held: number, dollars: number, currency: string, total?: number): number {
  if (currency === 'USD' || !used) return used;
  return total === undefined ? (dollars * used) / held : Math.min(dollars, total);
}
