import { addDays } from '@app/core/dates/day';

/** "2027-03-28": until such a day the member is left alone. It is the same all over the world. */
export const todayInUtc = () => new Date().toISOString().slice(0, 10);

export const waitingDate = (days: number) => addDays(todayInUtc(), days);
