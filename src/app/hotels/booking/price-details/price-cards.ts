/*
 * Builds the cards of a price as plain data, from a priced room and its sums. The main card lists
 * the nights of each room, the parts of the price and what is due. Whether the room is paid at the
 * hotel decides how that card ends and which cards may follow it. Texts that are joined with data
 * are translated here, so cards have to be built again after a change of language; other titles
 * stay keys.
 */
import { _, TranslateService } from '@ngx-translate/core';
import { addDays, shownWeekday } from '@app/core/dates/day';
import { money } from '@app/core/i18n/money';
import { isPaidAtHotel, Penalty, Room } from '@app/hotels/details/rooms/room.model';
import { PricedRoom } from '../booking-sums';
import { decodedPenalty } from './decoded-penalty';
import { nightlyRates } from './nightly-rates';
import { PriceCard, PriceItem, PriceSection } from './price-card.model';

/** The rate detail of a room: what its price is made of, what is paid when, and what it costs to cancel. */
export function priceCards(priced: PricedRoom, translate: TranslateService): PriceCard[] {
  const { room, sums } = priced;
  const isPayLater = isPaidAtHotel(room);
  // As long as there is no date for free cancellation, penalties of the room are left out, and
  // their card with them.
  const penalties = room.free_cancellation_datetime
    ? (room.penalties ?? []).map((penalty) => penaltyItem(penalty, translate))
    : [];
  // Only the first penalty counts here, so their order matters: a free period further down the
  // list doesn't make the booking one with free cancellation.
  const isFreeCancellation = penalties[0]?.role === 'free-cancellation';

  // Three nights give "3" and the translated word for nights. A missing date is dropped before the
  // join, so a single date stands without a dash.
  const stay = {
    subtitle: `${room.nights} ${translate.instant(room.nights === 1 ? _('night') : _('nights'))}`,
    title: [room.start_date, room.end_date]
      .filter((day) => day !== undefined)
      .map(shownWeekday)
      .join(' - '),
    sections: [
      ...roomSections(priced, translate),
      { items: partItems(priced, translate) },
      isPayLater ? dueLater(priced, isFreeCancellation) : dueNow(priced),
    ],
  };
  // A card that doesn't apply is `false` here and is filtered out at the end. The fees card and
  // the deposit card exclude each other, as the one needs a room that is not paid at the hotel,
  // and the other one that is.
  return [
    stay,
    !isPayLater && sums.feesAtHotel > 0 && dueAtHotel(priced),
    penalties.length > 0 && { title: _('cancel_cost_title'), sections: [{ items: penalties }] },
    isPayLater && deposit(room),
  ].filter((card) => !!card);
}

/** Each room with its nights. */
function roomSections(priced: PricedRoom, translate: TranslateService): PriceSection[] {
  const { room, sums } = priced;
  // The rates come with the credit already taken off, which is what the remark says. Night 0 is
  // the start date itself, so the third night is the start date plus 2.
  return nightlyRates(priced).map((rates, index) => ({
    title: `${translate.instant(_('room'))} ${index + 1}`,
    remark: sums.credit > 0 ? _('rate_include_credits') : undefined,
    items: rates.map((rate, night) => ({
      title: room.start_date ? shownWeekday(addDays(room.start_date, night)) : '',
      value: money(rate, sums.currency, 2),
    })),
  }));
}

/** What adds up to what is due. */
function partItems({ room, sums }: PricedRoom, translate: TranslateService): PriceItem[] {
  // Insurance and discount pass through `|| null`, so that a zero reaches `money` as null and not
  // as an amount. A discount of 25 becomes -25, while one of 0 becomes -0, which is falsy and so
  // null as well.
  const { currency, roomsWithCredit, insurance, taxesWithCredit, discount } = sums;
  return [
    { title: _('room_subtotal'), value: money(roomsWithCredit, currency, 2) },
    { title: _('trip_insurance'), value: money(insurance || null, currency, 2) },
    {
      title: _('taxes_and_fees'),
      value: money(taxesWithCredit, currency, 2),
      details_title: _('taxes_and_fees_detail'),
      details: surchargeItems(room, translate),
    },
    { title: _('promo_discount'), value: money(-discount || null, currency, 2), role: 'promo-discount' },
  ];
}

/**
 * Gives the lines behind the taxes. Where the room is paid at the hotel, the fee due there is
 * added as the last one, in the hotel's currency.
 */
function surchargeItems(room: Room, translate: TranslateService): PriceItem[] {
  const items = (room.surcharges ?? []).map(({ description, amount, currency }) => ({
    title: description,
    value: money(amount, currency, 2),
  }));
  // `fees` is also missing where the hotel gives no currency or no total, and then just the listed
  // surcharges are returned.
  const { fees } = hotelsOwn(room);
  if (!isPaidAtHotel(room) || !fees) return items;
  const dollars = room.source_prices?.total_fee_due_at_property;
  const inDollars = dollars ? `${money(dollars, 'USD', 2)} USD ` : '';
  // The dollars go into the title, as the value already holds the same fee in the hotel's money.
  return [...items, { title: inDollars + translate.instant(_('additional_fees')), value: fees }];
}

/**
 * The sums may come without dollars. The amount is then undefined, and `money` decides what
 * becomes of the line.
 */
const dueNow = ({ sums }: PricedRoom): PriceSection => ({
  items: [
    { title: _('total_due_today'), value: money(sums.dueToday, sums.currency, 2), role: 'total' },
    { title: _('in_usd'), value: money(sums.inDollars?.dueToday, 'USD', 2) },
  ],
});

/**
 * Closes the main card of a room that is paid at the hotel. Both today's amount and the one at
 * check-in are totals; the line without a title repeats the latter in the hotel's money.
 */
function dueLater({ room, sums }: PricedRoom, isFreeCancellation: boolean): PriceSection {
  // The paragraph about the currency hangs on this value too, so the line and its footnote come
  // and go together.
  const { total } = hotelsOwn(room);
  return {
    items: [
      { title: _('total_due_today'), value: money(sums.dueToday, sums.currency, 2), role: 'total' },
      { title: _('total_due_checkin'), value: money(sums.dueAtCheckin, sums.currency, 2), role: 'total' },
      { title: '', value: total },
      { title: _('in_usd'), value: money(sums.inDollars?.dueAtCheckin, 'USD', 2) },
    ],
    paragraphs: [
      total && _('paid_at_property_currency_info'),
      isFreeCancellation ? undefined : _('trips.pre_paid_information'),
    ],
  };
}

/**
 * The first section has the fees in up to three forms: the currency of the price, the hotel's
 * money and dollars. The second one has the cost of the whole trip, which is more than what is due
 * today.
 */
const dueAtHotel = ({ room, sums }: PricedRoom): PriceCard => ({
  title: _('due_at_hotel'),
  sections: [
    {
      items: [
        { title: _('additional_fees'), value: money(sums.feesAtHotel, sums.currency, 2) },
        { title: '', value: hotelsOwn(room).fees },
        { title: _('in_usd'), value: money(sums.inDollars?.feesAtHotel, 'USD', 2) },
      ],
    },
    {
      items: [
        { title: _('trip_total'), value: money(sums.totalCost, sums.currency, 2), role: 'total' },
        { title: _('in_usd'), value: money(sums.inDollars?.totalCost, 'USD', 2) },
      ],
    },
  ],
});

/**
 * The first paragraph is a key that depends on whether a deposit is required. The second is the
 * policy as the room has it, and may be undefined.
 */
const deposit = ({ deposit_required, deposit_policy }: Room): PriceCard => ({
  title: _('deposit_policy'),
  sections: [
    {
      paragraphs: [
        deposit_required ? _('pay_later_agreement_deposit') : _('pay_later_agreement'),
        deposit_policy,
      ],
    },
  ],
});

/** In the money of its country. */
function hotelsOwn({ pay_at_hotel_rate_details }: Room): { total?: string; fees?: string } {
  // The empty object keeps the destructuring from throwing where a room has no such details. Both
  // texts are then undefined.
  const { currency, total, total_fee_due_at_property: fees } = pay_at_hotel_rate_details ?? {};
  return currency && total
    ? { total: money(total, currency, 2), fees: money(fees || null, currency, 2) }
    : {};
}

/**
 * Turns a decoded penalty into a line. Its role marks the two extremes, and a partial penalty has
 * none.
 */
function penaltyItem(penalty: Penalty, translate: TranslateService): PriceItem {
  const { isUntil, time, amount, currency, fullPenalty } = decodedPenalty(penalty);
  const title = translate.instant(isUntil ? _('until_time') : _('after_time'), { time });
  // Zero is tested first, so a penalty that costs nothing is free whatever `fullPenalty` says.
  if (amount === 0) return { title, value: translate.instant(_('free')), role: 'free-cancellation' };
  if (!fullPenalty) return { title, value: money(amount, currency, 2) };
  // Lower case comes after the translation, because it is meant for the shown word and would do
  // nothing useful to a key.
  return { title, value: translate.instant(_('non_refundable')).toLowerCase(), role: 'non-refundable' };
}
