import { pictureUrl } from '@app/core/http/picture-url';
import { toTheCent } from '../booking-sums';
import { HotelBooking } from '../hotel-booking.model';

/** A booking as the pay-over-time provider takes it. Amounts are cents. */
export function affirmCheckout({ guests: [guest], room, sums }: HotelBooking, hotelName = '') {
  const { firstName: first, lastName: last, email } = guest;
  const total = cents(sums.dueToday);
  const creditOnTaxes = toTheCent(sums.credit - sums.creditOnRooms);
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
    tax_amount: total > 0 ? cents(sums.taxes - creditOnTaxes) : 0,
    shipping_amount: cents(sums.rooms - sums.creditOnRooms),
    currency: sums.currency,
  };
}

const cents = (amount: number) => Math.round(toTheCent(amount) * 100);
