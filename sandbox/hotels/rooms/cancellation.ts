/*
 * Works out what giving up a room costs, as text for the guest and as a series of penalties over
 * time. The kind of room and the distance to check-in select one of three sets of conditions, and
 * the amounts come from prices already calculated in the shown currency and in dollars.
 */
import dayjs from 'dayjs';
import { day } from '../../core/days.ts';
import type { Stay } from '../rates.ts';
import type { RoomKind } from './room-kind.ts';

/** Six in the evening at the hotel, so many days before the stay. */
const evening = ({ checkin }: Stay, daysBefore: number) =>
  `${dayjs(checkin).subtract(daysBefore, 'day').format('YYYY-MM-DD')}T18:00:00`;

interface Price {
  rate: number;
  total: number;
}

const refundability = { all: 'REFUNDABLE', partly: 'PARTIALLY REFUNDABLE', none: 'NO REFUNDABLE' };

/** What it costs to give a room up: first nothing, then a night, in the end the whole stay. */
export function cancellationOf(kind: RoomKind, stay: Stay, currency: string, price: Price, inDollars: Price) {
  const [early, late] = [evening(stay, 3), evening(stay, 1)];
  // Check-in must be later than three days from now: on the third day itself the free period is
  // already treated as over.
  const isFree = !!kind.isFreeToCancel && stay.checkin > day(3);
  // A fully refundable rate counts as such only while cancelling is free. Closer to the stay it
  // drops to `none`, whereas `partly` is kept.
  const refund = kind.refundable === 'all' && !isFree ? 'none' : (kind.refundable ?? 'none');

  const penalty = (part: keyof Price | 'nothing', fromLocalTime?: string, toLocalTime?: string) => {
    const [amount, usdAmount] = part === 'nothing' ? [0, 0] : [price[part], inDollars[part]];
    return {
      amount,
      currency,
      usdAmount,
      displayAmount: amount,
      displayCurrency: currency,
      fullPenalty: part === 'total',
      fromLocalTime,
      toLocalTime,
    };
  };
  // Each penalty starts where the one before ends. For a check-in on 8 June the changes come at
  // 18:00 on 5 June and on 7 June, and a missing time leaves that end open.
  const conditions = {
    free: {
      cancellation_policy:
        '<p>Free until three days before your arrival, 6 PM at the hotel. Then it costs <b>one night</b>, and ' +
        'from 6 PM on the day before the whole stay.</p>',
      penalties: [penalty('nothing', undefined, early), penalty('rate', early, late), penalty('total', late)],
    },
    partly: {
      cancellation_policy:
        '<p>One night is kept. From 6 PM on the day before your arrival it is the whole stay.</p>',
      penalties: [penalty('rate', undefined, late), penalty('total', late)],
    },
    none: {
      cancellation_policy: '<p>The whole stay is charged and <b>not</b> given back.</p>',
      penalties: [penalty('total')],
    },
  };
  return {
    refundable: refund !== 'none',
    refundable_verbose: refundability[refund],
    free_cancellation_datetime: isFree ? early : undefined,
    ...conditions[isFree ? 'free' : refund === 'partly' ? 'partly' : 'none'],
  };
}
