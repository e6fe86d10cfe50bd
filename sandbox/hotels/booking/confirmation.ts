import type { HotelStay } from '../../trips/hotel-stays.ts';

/** The mail that says what was booked and charged. */
export function confirmationOf({ id, hotel, room, checkin, checkout, costs }: HotelStay, means: string) {
  const money = (amount: number) =>
    `${amount.toLocaleString('en', { minimumFractionDigits: 2, maximumFractionDigits: 2 })} ${costs.currency}`;
  const amounts = [
    ['Charged today', costs.dueToday, ` (${means})`],
    ['Paid with credits', costs.credit],
    ['Insurance', costs.insurance],
    ['Due at the hotel', costs.dueAtHotel],
  ] as const;
  const lines = amounts.filter(([, amount], index) => !index || amount);
  return {
    subject: `Your stay in ${hotel.name}`,
    text: [
      `${room.type}, ${checkin} to ${checkout}`,
      `Itinerary number ${id}`,
      ...lines.map(([name, amount, note = '']) => `${name}: ${money(amount)}${note}`),
    ].join('\n'),
    link: `/hotels/reservations/confirmation/${encodeURIComponent(id)}`,
  };
}
