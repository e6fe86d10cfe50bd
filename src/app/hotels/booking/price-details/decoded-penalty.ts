import dayjs, { Dayjs } from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import timezone from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';
import { Penalty } from '@app/hotels/details/rooms/room.model';

dayjs.extend(advancedFormat);
dayjs.extend(timezone);
dayjs.extend(utc);

/** What it costs to cancel, and from when or until when. */
export function decodedPenalty(penalty: Penalty) {
  const { usdAmount, displayAmount, displayCurrency, fullPenalty, timeZone } = penalty;
  const from = penalty.fromLocalTime || penalty.from;
  const to = penalty.toLocalTime || penalty.to;
  const isShownAsGiven = !!usdAmount || displayAmount === undefined;
  return {
    isUntil: !from && !!to,
    time: shownTime(from || to || new Date().toISOString(), timeZone),
    amount: isShownAsGiven ? penalty.amount : displayAmount,
    currency: (isShownAsGiven ? penalty.currency : displayCurrency) || 'USD',
    fullPenalty: fullPenalty === true,
  };
}

/** A text without a time zone is the time at the hotel already. */
function shownTime(text: string, timeZone?: string): string {
  const hasZone = /(Z|[+-]\d\d:?\d\d)$/.test(text);
  const time = hasZone ? inZone(dayjs(text), timeZone) : dayjs.utc(text);
  return time.format('MMM Do YY, h:mm a');
}

function inZone(time: Dayjs, timeZone?: string): Dayjs {
  try {
    return timeZone ? time.tz(timeZone) : time;
  } catch {
    // No phone knows such a zone. The member's own is right too.
    return time;
  }
}
