import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';

dayjs.extend(relativeTime);

/** "3 minutes ago", in the member's language. The API's clock may be ahead of the phone's: nothing is yet to come. */
export const timeAgo = (time: string, now: number) => dayjs(Math.min(+dayjs(time), now)).from(now);
