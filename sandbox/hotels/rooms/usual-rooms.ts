import type { Hotel } from '../hotel.ts';
import type { RoomKind } from './room-kind.ts';

const list = (...facts: string[]) => `<ul>${facts.map((fact) => `<li>${fact}</li>`).join('')}</ul>`;

/** The first one of a hotel. */
const doubles = [
  'Double Room',
  'Deluxe Double Room',
  'Queen Room',
  'Double Room to the Yard',
  'Classic Double Room',
];

/** The others. */
const types: readonly (RoomKind & { factor: number })[] = [
  {
    type: 'Standard Single Room',
    description: list('13 m²', 'A single bed of 1.20 m', 'A desk by the window'),
    factor: 0.85,
    pictures: ['room-dawn'],
  },
  {
    type: 'Corner Room',
    description: list('27 m²', 'A wide bed', 'Windows on two sides'),
    factor: 1.2,
    pictures: ['room-dusk', 'facade-dusk'],
  },
  {
    type: 'Garden Room',
    description: list('22 m²', 'A wide bed', 'On the ground floor, with a door to the garden'),
    factor: 1.1,
    pictures: ['room-day', 'terrace-day'],
  },
  {
    type: 'Superior Twin Room',
    description: list('21 m²', 'Two single beds that can be put together'),
    factor: 0.93,
    pictures: ['room-night'],
  },
  {
    type: 'Junior Suite With Terrace',
    description: list('38 m²', 'A wide bed and a sofa', 'A terrace of its own'),
    factor: 1.49,
    pictures: ['terrace-dawn', 'room-dawn'],
  },
  {
    type: 'Family Room',
    description: list('34 m²', 'A wide bed and two bunks', 'Cots on request'),
    factor: 1.4,
    pictures: ['room-dawn', 'room-day'],
  },
  {
    type: 'Studio With Kitchenette',
    description: list('30 m²', 'A wide bed', 'Two hobs, a fridge and a table for four'),
    factor: 1.3,
    pictures: ['room-dusk'],
  },
  { type: 'Loft Room', factor: 1.25, pictures: ['room-night', 'facade-night'] },
  {
    type: 'Two-Bedroom Apartment',
    description: list('61 m²', 'Two bedrooms, two bathrooms', 'A kitchen and a washing machine'),
    factor: 2.2,
    pictures: ['terrace-day', 'room-day', 'room-dusk'],
  },
];

const rates: readonly (Partial<RoomKind> & { factor: number })[] = [
  { factor: 1, refundable: 'all', isFreeToCancel: true, extras: ['Breakfast for two', 'Free WiFi'] },
  { factor: 0.92, extras: ['Free WiFi'] },
  { factor: 1.06, refundable: 'all', isFreeToCancel: true, paid: 'later', rateKind: '023' },
];

/** Up to 30 rooms: each type with each rate, neighbours unlike each other. */
export function usualRooms({ number }: Hotel, count: number): RoomKind[] {
  const double = {
    type: doubles[number % doubles.length],
    description: list('24 m²', 'A wide bed', 'A kettle, a safe and a bath tub'),
    factor: 1,
    pictures: ['room-day', 'room-night', 'terrace-dusk'],
  };
  const own = [double, ...types.slice(number % types.length), ...types.slice(0, number % types.length)];
  return Array.from({ length: count }, (_, index) => {
    const type = own[index % own.length];
    const rate = rates[(index + Math.floor(index / own.length)) % rates.length];
    return { ...type, ...rate, factor: type.factor * rate.factor };
  });
}
