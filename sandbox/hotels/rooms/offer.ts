import type { Stay } from '../rates.ts';

/** A room for a stay at a rate. */
export interface Offer {
  room_id: string;
  stay: Stay;
  currency: string;
  /** By this factor the rate differs from the usual one. */
  change: number;
}

/** Names an offer in a reservation. */
export const tokenOf = ({ room_id, stay: { checkin, checkout, guests }, currency, change }: Offer) =>
  [room_id, checkin, checkout, guests.join('-'), currency, change].join('_');

export function offerOf(token: string): Offer {
  const [room_id, checkin, checkout, guests = '', currency, change] = token.split('_');
  return {
    room_id,
    stay: { checkin, checkout, guests: guests.split('-') },
    currency,
    change: Number(change),
  };
}
