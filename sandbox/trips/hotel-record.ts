/*
 * Turns a stored stay into the record that its page shows, and works out what a cancellation gives
 * back. `hotelRecord` puts together the amounts, the content about the hotel and an answer for
 * each room, and bends them where `hardStays` marks the hotel. `refundsOf` and `isCancelable` are
 * exported because the cancellation must go by the same rules as the page. Both go by the present
 * time at the hotel, so the same stay can give another record later.
 */
import type { FastifyRequest } from 'fastify';
import { localTimeAt } from '../core/local-time.ts';
import { amenitiesOf, descriptionsOf } from '../hotels/details/descriptions.ts';
import type { Hotel } from '../hotels/hotel.ts';
import { idsOf } from '../hotels/ids.ts';
import { townOf } from '../hotels/localities.ts';
import { firstPicture } from '../hotels/pictures.ts';
import { nightsOf, toTheCent } from '../hotels/rates.ts';
import { split } from '../hotels/rooms/amounts.ts';
import { towns } from '../search-inputs/towns.ts';
import { hardStays } from './hard-stays.ts';
import { isGivenUp, SLOW_SUPPLIER, type BookedRoom, type HotelStay } from './hotel-stays.ts';

/** Of all rooms together: the nights, less the discount and with the taxes, are the total. */
function amountsOf(stay: HotelStay) {
  const { room, costs, rooms, insured } = stay;
  const { total, taxes_and_fees, total_discount_amount, total_fee_due_at_property: fees } = room;
  // Nights of all rooms, since the discount covers them all: 60 off for 2 rooms and 3 nights is 10
  // per room and night.
  const nights = nightsOf(stay) * rooms.length;
  const own = room.pay_at_hotel_rate_details;
  // The total contains the taxes, so the subtotal is found by taking them off. Fees at the
  // property, insurance and credit are outside of it and only enter `total_cost`: 472 + 0 + 24.5 -
  // 125 = 371.5. Fees in dollars are filled in only if there are fees and the booking is in
  // another currency.
  return {
    booking_currency: costs.currency,
    nightly_rates: room.nightly_rates,
    subtotal: toTheCent(total - taxes_and_fees),
    taxes_and_fees,
    total,
    total_usd: room.source_prices.total,
    total_cost: toTheCent(total + fees + costs.insurance - costs.credit),
    credit_applied: costs.credit,
    insured: insured.length > 0,
    insurance_cost: costs.insurance,
    insurance_cost_before_credit: costs.insurance,
    at_property_fees: fees,
    at_property_fees_usd:
      fees && costs.currency !== 'USD' ? room.source_prices.total_fee_due_at_property : '',
    pay_at_hotel_rate_details: own?.is_billable_currency ? { total: own.total, currency: own.currency } : {},
    promotion_discount_amount: toTheCent(total_discount_amount / nights),
  };
}

/** What the clocks at the hotel show: by them its conditions change. */
const nowAt = ({ place }: Hotel) => localTimeAt(place.zone, Date.now());

/** What is given back for each room if it is cancelled now, where anybody knows. Credits and insurance are not. */
export function refundsOf({ hotel, room, costs, rooms }: HotelStay): number[] | undefined {
  // Undefined means unknown, which is not the same as a refund of 0: the page then shows no amount
  // and the mail says that the hotel will tell.
  if (hardStays[hotel.name]?.isRefundUnknown) return undefined;
  const now = nowAt(hotel);
  // Local times are compared as text, which works because both are written from year to minute in
  // the same form. The first condition that hasn't ended applies, so `penalties` must be in order
  // of time. One without an end gets "9", which sorts after any year that begins with 2. At the
  // very minute of the end, the next one applies.
  const penalty = room.penalties.find(({ toLocalTime = '9' }) => `${now.day}T${now.time}:00` < toLocalTime);
  // The insurance is taken off first, then the rest is split among the rooms, and the penalty is
  // kept from each share. With 150 paid for a room, a penalty of 120 leaves 30 and one of 180
  // leaves 0, never less. Without a penalty the full share is given back.
  return split(costs.dueToday - costs.insurance, rooms.length).map((paid) =>
    penalty?.fullPenalty ? 0 : toTheCent(Math.max(0, paid - (penalty?.amount ?? 0))),
  );
}

/**
 * On the day of check-in itself a room can still be cancelled, by the date at the hotel.
 */
export const isCancelable = ({ hotel, checkin }: HotelStay, { isCancelled }: BookedRoom) =>
  !isCancelled && checkin >= nowAt(hotel).day;

/**
 * Only this wording waits for the supplier; `local_status` says CANCELLED at once in either case.
 */
const cancelledStatus = ({ id }: HotelStay) =>
  id.startsWith(SLOW_SUPPLIER) ? 'Pending Supplier' : 'Cancelled';

const roomAnswer = (stay: HotelStay, booked: BookedRoom, refund?: number) => ({
  confirmation_number: booked.confirmation,
  hotel_confirmation_number: booked.hotelConfirmation,
  room_type: stay.room.type,
  adults: booked.adults,
  children: booked.children.length,
  child_ages: booked.children,
  guest_name: booked.firstName,
  guest_last: booked.lastName,
  nightly_rate: stay.room.display_rate,
  cancellation_refund_amount: refund ?? '',
  cancellation_requested: !!booked.isCancelled,
  status_verbose: booked.isCancelled ? cancelledStatus(stay) : 'Confirmed',
  local_status: booked.isCancelled ? 'CANCELLED' : 'BOOKED',
  cancelable: isCancelable(stay, booked),
});

const contentOf = (hotel: Hotel, { description }: HotelStay['room']) => ({
  lat: hotel.latitude,
  lng: hotel.longitude,
  star_rating: hotel.stars,
  amenities: amenitiesOf(hotel),
  ...descriptionsOf(hotel),
  ...(description && { room_description: description }),
});

/** A booked stay with all that its owner, and those with whom it is shared, may want to know. */
export function hotelRecord(stay: HotelStay, request: FastifyRequest) {
  const { hotel, room, rooms, payment } = stay;
  const { city, state, country } = townOf(hotel.place);
  const [promotion] = room.promotions;
  // These are the data of whoever booked, also when somebody with whom the stay is shared asks for
  // the record.
  const { member } = stay.member.record;
  const { cannotBeShown, isOneByOne, lacksPictureAndPlace } = hardStays[hotel.name] ?? {};
  const refunds = refundsOf(stay);
  // Later keys win, so the undefined coordinates replace those from `contentOf` and vanish from
  // the JSON. The receipt is named by the last part of the id: "EAN:PKG:778899" gives
  // "receipt-778899". Refunds are matched to rooms by index, so both have to keep the order of
  // `stay.rooms`.
  return {
    itinerary_id: stay.id,
    orvo: hotel.orvo,
    hotel_id: idsOf(hotel).id,
    hotel_name: hotel.name,
    hotel_address: hotel.address,
    hotel_city: city,
    hotel_state: state,
    hotel_zip: towns.find(({ name }) => name === hotel.place.name)?.zip ?? '',
    hotel_country: country,
    hotel_image: (!lacksPictureAndPlace && firstPicture(hotel, request)) || '',
    hotel_content: {
      ...contentOf(hotel, room),
      ...(lacksPictureAndPlace && { lat: undefined, lng: undefined }),
    },
    start_date: stay.checkin,
    end_date: stay.checkout,
    nights: nightsOf(stay),
    local_status: isGivenUp(stay) ? 'CANCELLED' : 'BOOKED',
    ...(isOneByOne && { cancellable_full_itinerary: false }),
    ...(cannotBeShown && { redirect: true }),
    access_code: stay.accessCode,
    receipt: lacksPictureAndPlace
      ? ''
      : `${request.protocol}://${request.host}/outside/receipt-${stay.id.split(':').at(-1)}`,
    trip_reason: stay.reason,
    value_add_items: room.value_add_items.map(({ name }) => name),
    cancellation_policy: room.cancellation_policy,
    ...amountsOf(stay),
    promotion_name: promotion?.name ?? '',
    promotion_instruction: promotion?.instruction ?? '',
    payment_date: room.payment_date,
    refundable: room.refundable_verbose,
    cc_type: payment.type,
    cc_last_four: payment.lastDigits,
    shared: stay.member !== request.session.member,
    customer_name: member.first_name,
    customer_last_name: member.last_name,
    booking_email: stay.email,
    room_confirmations: rooms.map((booked, index) => roomAnswer(stay, booked, refunds?.[index])),
  };
}
