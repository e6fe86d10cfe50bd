/*
 * Tells a CheckoutCard how a booked room may be paid: whether stored cards count, which one is
 * picked first and what the form has to ask for. Room and currency are read inside the callbacks,
 * so a value that arrives later still counts. The calls to inject() mean that this has to run in
 * an injection context.
 */
import { inject } from '@angular/core';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import { isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import { BookedRoomService } from '../booked-room.service';

/** The card that a room is paid with. Whom the hotel charges, or another site, can't use a stored one. */
export function bookingCard(): CheckoutCard {
  const { currency, isBusiness, room } = inject(BookedRoomService);
  const hotelHelper = inject(HotelHelper);
  const isForeign = () => CreditCardHelper.isForeignCurrencyBooking(currency());
  const isPossible = ({ payment_method_id }: StoredCard) =>
    !isForeign() || ['visa', 'mc'].includes(payment_method_id);

  return new CheckoutCard({
    takesStoredCards: () => room() && hotelHelper.isPaidHere(room()!),
    includeBusiness: isBusiness,
    pick: (cards) => {
      // The currency decides before the flags do: for a foreign one a preferred amex drops out,
      // and a plain visa can win. With no card left the pick is undefined.
      const possible = cards.filter(isPossible);
      const isFirstChoice = ({ is_business, preferred }: StoredCard) =>
        (isBusiness ? is_business : preferred) === '1';
      return possible.find(isFirstChoice) ?? possible[0];
    },
    form: () => ({
      extraValidators: isForeign() ? [CreditCardHelper.isForeignCurrencyCompatible()] : [],
      isPaylater: !!room() && isPaidAtHotel(room()!),
    }),
  });
}
