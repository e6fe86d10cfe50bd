import type { FastifyRequest } from 'fastify';
import { picture } from '../../core/pictures.routes.ts';
import type { Hotel } from '../hotel.ts';
import { idsOf } from '../ids.ts';
import { nightsOf, priceOf, type Stay } from '../rates.ts';
import { promotionNames } from '../summary.ts';

interface RoomKind {
  type: string;
  description?: string;
  /** Of the hotel's price. */
  factor: number;
  pictures: readonly string[];
  extras?: readonly string[];
  isRefundable?: boolean;
}

const kinds: readonly RoomKind[] = [
  {
    type: 'Deluxe Double Room, River View',
    description: '<p>24 m², one wide bed, a desk by the window.</p>',
    factor: 1,
    pictures: ['room-day', 'terrace-dusk'],
    extras: ['Breakfast for two', 'Free WiFi'],
    isRefundable: true,
  },
  { type: 'Superior Twin Room', factor: 0.93, pictures: ['terrace-dusk'] },
  {
    type: 'Junior Suite With Terrace',
    description: '<p>38 m² and a terrace of its own.</p>',
    factor: 1.5,
    pictures: ['terrace-dawn', 'room-dusk'],
    isRefundable: true,
  },
];

/** What a hotel offers for a stay. The first room costs what the card of the hotel says. */
export function roomsOf(hotel: Hotel, stay: Stay, currency: string, request: FastifyRequest) {
  const { id } = idsOf(hotel);
  return kinds.map(({ type, description, factor, pictures, extras = [], isRefundable = false }, index) => {
    const dearer = (dollars: number) => (index ? Math.round(dollars * factor) : dollars);
    const price = priceOf(
      {
        ...hotel,
        dollars: dearer(hotel.dollars),
        publicDollars: dearer(hotel.publicDollars),
        competitors: Object.fromEntries(
          Object.entries(hotel.competitors).map(([service, dollars]) => [service, dearer(dollars)]),
        ),
      },
      stay,
      currency,
    );
    return {
      room_id: `${id}R${index + 1}`,
      hotel_id: id,
      type,
      description,
      room_image: picture(request, pictures[0]),
      room_images: pictures.map((name) => ({ options: { large: picture(request, name) } })),
      display_rate: price.rate,
      retail_rate: price.publicRate,
      total: price.total,
      total_cost: price.totalCost,
      nights: nightsOf(stay),
      number_of_rooms: stay.guests.length,
      payment_date: index === 2 || hotel.payLater ? 'later' : 'now',
      refundable: isRefundable,
      refundable_verbose: isRefundable ? 'REFUNDABLE' : 'NO REFUNDABLE',
      free_cancellation_datetime: isRefundable ? `${stay.checkin}T18:00:00` : undefined,
      cancellation_policy: isRefundable
        ? '<p>Free until the evening of your arrival.</p>'
        : '<p>The whole price is charged.</p>',
      total_fee_due_at_property: price.fees,
      promotions: index
        ? []
        : (hotel.promotions ?? []).map((key) => ({
            key,
            name: promotionNames[key],
            message: promotionNames[key],
          })),
      value_add_items: [...extras, ...(hotel.allInclusive ? ['all-inclusive'] : [])].map((name) => ({
        name,
      })),
      comparison_prices: price.competitors,
      group_index: { values: [type], index },
    };
  });
}
