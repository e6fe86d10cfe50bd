/*
 * Turns a booking into the checkout object of the pay-over-time provider, with the first guest as
 * the contact and the room as the single item. That item costs what is due today, so its price
 * equals the total.
 */
import { pictureUrl } from '@app/core/http/picture-url';
import { HotelBooking } from '../hotel-booking.model';

/** A booking as the pay-over-time provider takes it. Amounts are cents. */
export function affirmCheckout({ guests: [guest], room, sums }: HotelBooking, hotelName = '') {
  const { firstName: first, lastName: last, email } = guest;
  const total = cents(sums.dueToday);
  return {
    merchant: { user_cancel_url: '', user_confirmation_url: '' },
    metadata: { mode: 'modal' },
    shipping: { name: { first, last, full: `${first} ${last}` }, email },
    items: [
      {
        display_name: hotelName,
        sku: room.rest_booking_token,
        qty: 1,
        item_image_url: pictureUrl(room.room_image),
        item_url: '',
        unit_price: total,
      },
    ],
    total,
    tax_amount: cents(sums.taxesWithCredit),
    shipping_amount: cents(sums.roomsWithCredit),
    currency: sums.currency,
  };
}

/**
 * Rounds because a product of decimals can fall just short: 19.99 * 100 is 1998.9999999999998, and
 * becomes 1999.
 */
const cents = (amount: number) => Math.round(amount * 100);
