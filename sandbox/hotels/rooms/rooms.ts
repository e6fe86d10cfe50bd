/*
 * Turns a hotel and its kinds of room into the offers that the API lists, and finds one of them
 * again later. `roomsOf` scales the hotel's prices for each kind, then gathers amounts, payment
 * and cancellation around the result. `chosenRoom` starts from that list and prices it anew if the
 * rate has changed, and `offeredRoom` rebuilds a room from the parts of a booking token. Nothing
 * is stored here: a room is recognised by its id, which depends on the order of the kinds.
 */
import { getCountryData, type TCountryCode } from 'countries-list';
import { bookable } from '../../core/currencies.ts';
import { findHotel } from '../catalogue.ts';
import type { Hotel } from '../hotel.ts';
import { idsOf } from '../ids.ts';
import { nightsOf, priceOf, type Stay } from '../rates.ts';
import { promotionNames } from '../summary.ts';
import { amountsOf } from './amounts.ts';
import { cancellationOf } from './cancellation.ts';
import { tokenOf, type Offer } from './offer.ts';
import type { RoomKind } from './room-kind.ts';
import { usualRooms } from './usual-rooms.ts';

const promotionMessages: Record<string, string> = {
  'super-saver': 'Super Saver',
  'employee-discount': 'Employee Discount',
  hbd_exclusive_deal: 'Hotel Exclusive Deal',
};

/** What the guest has to do for them. */
const promotionInstructions: Record<string, string> = {
  'employee-discount': 'Show your airline ID at check-in.',
};

/** The hotel with the prices of one of its rooms. */
const priced = (hotel: Hotel, factor: number, change: number): Hotel => {
  // The factor is rounded to whole dollars before the change applies: 118 at 0.93 is 109.74, so
  // 110, and a change of 1.1 makes it about 121.
  const scale = (dollars: number) => Math.round(dollars * factor) * change;
  return {
    ...hotel,
    dollars: scale(hotel.dollars),
    publicDollars: scale(hotel.publicDollars),
    competitors: Object.fromEntries(
      Object.entries(hotel.competitors).map(([service, dollars]) => [service, scale(dollars)]),
    ),
  };
};

/** What a hotel asks for in the money of its country. */
function payAtHotel(hotel: Hotel, stay: Stay, shownCurrency: string, takesShownCurrency = false) {
  const [own] = getCountryData(hotel.place.countryCode as TCountryCode).currency;
  const currency = bookable(own);
  // The prices shown are already in the hotel's money, so there is no second amount to give.
  if (currency === shownCurrency) return null;
  const { total, fees } = priceOf(hotel, stay, currency);
  return { currency, total, total_fee_due_at_property: fees, is_billable_currency: !takesShownCurrency };
}

function roomOf(hotel: Hotel, kind: RoomKind, index: number, stay: Stay, currency: string, change: number) {
  const { type, description, pictures, factor = 1, rateKind = hotel.rateKind, notices } = kind;
  // The room's own way of paying wins over that of its hotel.
  const paid = kind.paid ?? (hotel.payLater ? 'checkIn' : 'now');
  const extras = [...(kind.extras ?? []), ...(hotel.allInclusive ? ['all-inclusive'] : [])];
  // Only the first room takes over the hotel's promotions. A list of the room's own replaces them,
  // even an empty one.
  const promotions = kind.promotions ?? (index ? [] : (hotel.promotions ?? []));

  const ofRoom = priced(hotel, factor, change);
  const price = priceOf(ofRoom, stay, currency);
  // The same room in dollars, for `source_prices` and the dollar amounts of the penalties.
  const inDollars = priceOf(ofRoom, stay);
  // `offeredRoom` reads the hotel out of this id, and `offerOf` splits the token at underscores,
  // so the id must not contain one.
  const room_id = `${rateKind}${idsOf(hotel).hotel_id}R${index + 1}`;
  return {
    room_id,
    hotel_id: `${rateKind}${idsOf(hotel).hotel_id}`,
    rest_booking_token: tokenOf({ room_id, stay, currency, change }),
    type,
    description,
    pictures,
    start_date: stay.checkin,
    end_date: stay.checkout,
    nights: nightsOf(stay),
    number_of_rooms: stay.guests.length,

    display_rate: price.rate,
    retail_rate: price.publicRate,
    total: price.total,
    total_fee_due_at_property: price.fees,
    total_cost: price.totalCost,
    source_prices: { total: inDollars.total, total_fee_due_at_property: inDollars.fees },
    ...amountsOf(price.total, stay, currency, promotions.includes('super-saver')),
    ...(kind.hasSitesOnly
      ? {
          other_sites_prices: Object.fromEntries(
            price.competitors.map(({ service, rate }) => [service, rate]),
          ),
        }
      : { comparison_prices: price.competitors }),

    payment_date: paid,
    pay_at_hotel_rate_details:
      paid === 'now' ? null : payAtHotel(ofRoom, stay, currency, kind.takesShownCurrency),
    deposit_required: paid === 'checkIn',
    deposit_policy: paid === 'checkIn' ? 'The hotel takes one night from your card as a deposit.' : undefined,
    ...cancellationOf(kind, stay, currency, price, inDollars),

    promotions: promotions.map((key) => ({
      key,
      name: promotionNames[key],
      message: promotionMessages[key],
      instruction: promotionInstructions[key],
    })),
    value_add_items: extras.map((name) => ({ name })),
    message_add_items: notices,
    group_index: { values: [type], index },
  };
}

/**
 * `chosenRoom` calls this a second time and uses an index from the first, so the kinds must come
 * in the same order each time.
 */
const kindsOf = (hotel: Hotel) =>
  typeof hotel.rooms === 'number' ? usualRooms(hotel, hotel.rooms) : hotel.rooms;

/**
 * What a hotel offers for a stay. The first room costs what the card of the hotel says, unless the rates have changed
 * by some factor.
 */
export function roomsOf(hotel: Hotel, stay: Stay, currency: string, change = 1) {
  return kindsOf(hotel).map((kind, index) => roomOf(hotel, kind, index, stay, currency, change));
}

export type OfferedRoom = ReturnType<typeof roomOf>;

/** One of them, as it is once a member has chosen it. `untold` are new rates: see `Bookings`. */
export function chosenRoom(
  hotel: Hotel,
  stay: Stay,
  currency: string,
  id: string,
  untold?: Map<string, number>,
) {
  // Listed at a change of 1, which is part of each token, so `untold` is looked up by the token of
  // the unchanged rate.
  const rooms = roomsOf(hotel, stay, currency);
  const index = rooms.findIndex(({ room_id }) => room_id === id);
  const listed = rooms[index];
  if (!listed || kindsOf(hotel)[index].soldOut) return undefined;
  // A new rate for this very offer goes before the hotel's general rise.
  const change = untold?.get(listed.rest_booking_token) ?? hotel.riseOfPrice;
  if (!change) return listed;
  const { display_rate, subtotal, taxes_and_fees, total_discount_amount, total } = listed;
  // The index still fits, since a change alters prices but not the order. The new token carries
  // the change, so a later booking keeps the risen rate.
  return {
    ...roomsOf(hotel, stay, currency, change)[index],
    rate_before_change: { display_rate, subtotal, taxes_and_fees, total_discount_amount, total },
  };
}

/** The room that an offer is about, at its rate. */
export function offeredRoom({ room_id, stay, currency, change }: Offer) {
  const hotel = findHotel(/H\d+/.exec(room_id)?.[0] ?? '');
  // Ids do not depend on the change, so the room is found at its changed rate too. If none
  // matches, the result is undefined.
  const room = roomsOf(hotel, stay, currency, change).find((room) => room.room_id === room_id);
  return room && { hotel, room };
}
