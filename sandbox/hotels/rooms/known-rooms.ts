/*
 * Lists rooms written out by hand, as plain data that `roomsOf` turns into priced offers. What an
 * entry leaves out is filled in there: a factor of 1, the hotel's own `rateKind`, and payment as
 * the hotel handles it. Position matters, because the index becomes the ending of the room's id,
 * R1 for the first, so an entry put in between renames those after it. The first entry of each
 * list has no factor and so costs exactly what the hotel does, which the tests compare with the
 * hotel's card. The later lists vary one trait after another to reach the different branches of
 * pricing, payment and cancellation.
 */
import type { RoomKind } from './room-kind.ts';

/**
 * Both fields are needed together, because `cancellationOf` reads them separately.
 * `isFreeToCancel` brings the free period and its deadline, while `refundable` decides whether the
 * rate is called refundable. With `isFreeToCancel` alone the penalties still begin at nothing but
 * the rate is labelled as not refundable, a combination that one room below has on purpose. With
 * `refundable: 'all'` alone the rate is treated as not refundable at all. `as const` keeps the
 * literal type of 'all', which would otherwise widen to a string and no longer fit `RoomKind`.
 */
const freeToCancel = { refundable: 'all', isFreeToCancel: true } as const;

/** Of Hotel Ribeira Nova. */
export const ribeiraRooms: readonly RoomKind[] = [
  {
    type: 'Deluxe Double Room, River View',
    description:
      '<p>24 m² on the third to fifth floor, with a wide bed and <b>two windows to the river</b>.</p>' +
      '<ul><li>Kettle, safe and desk</li><li>Bath tub</li></ul>',
    pictures: ['room-day', 'room-dusk', 'terrace-dusk', 'pool-dusk'],
    ...freeToCancel,
    extras: ['Breakfast for two', 'Free WiFi'],
    promotions: ['super-saver'],
  },
  {
    type: 'Superior Twin Room',
    description: '<p>21 m² to the quiet yard, with two single beds that can be put together.</p>',
    pictures: ['terrace-dusk'],
    factor: 0.93,
  },
  {
    type: 'Junior Suite With Terrace',
    description: '<p>38 m² under the roof, and a terrace of its own.</p>',
    pictures: ['terrace-dawn', 'room-dawn'],
    factor: 1.49,
    rateKind: '023',
    ...freeToCancel,
    paid: 'later',
  },
  {
    type: 'Family Room',
    description: '<p>34 m² with a wide bed and two bunks. Cots on request.</p>',
    pictures: ['room-dawn', 'room-day'],
    factor: 1.7,
    refundable: 'partly',
    extras: ['all-inclusive', 'Free WiFi'],
  },
  { type: 'Standard Single Room', pictures: ['room-night'], factor: 0.81, extras: ['Free WiFi'] },
  {
    type: 'Corner Room',
    description: '<p>27 m² with windows on two sides.</p>',
    pictures: ['facade-dusk', 'room-dusk'],
    factor: 1.2,
    rateKind: '023',
    ...freeToCancel,
    paid: 'checkIn',
    takesShownCurrency: true,
  },
  {
    type: 'Two-Bedroom Apartment',
    description: '<p>61 m², two bathrooms, a kitchen and a washing machine.</p>',
    pictures: ['oldtown-dusk', 'room-day', 'room-night'],
    factor: 2.3,
    ...freeToCancel,
    extras: ['Breakfast for two', 'Free WiFi'],
  },
];

/** All that a room and its rate can be, each once. */
export const roomsOfEveryKind: readonly RoomKind[] = [
  {
    type: 'Room With Three Promotions',
    description: '<p>The discount for employees counts, and stands above the other two.</p>',
    pictures: ['room-day', 'room-dusk', 'terrace-day'],
    ...freeToCancel,
    extras: ['Breakfast for two', 'Free WiFi'],
    promotions: ['super-saver', 'hbd_exclusive_deal', 'employee-discount'],
  },
  {
    type: 'Room That Is Partly Refundable',
    description: '<p>With two promotions, of which the exclusive deal counts.</p>',
    pictures: ['room-dusk'],
    factor: 0.95,
    refundable: 'partly',
    promotions: ['super-saver', 'hbd_exclusive_deal'],
  },
  {
    type: 'Room With Free Cancellation of a Non-Refundable Rate',
    pictures: ['room-night', 'facade-night'],
    factor: 0.9,
    isFreeToCancel: true,
  },
  {
    type: 'Room to Pay Later by Its Payment Date Only',
    pictures: ['room-dawn'],
    factor: 1.1,
    rateKind: '023',
    ...freeToCancel,
    paid: 'later',
  },
  {
    type: 'Room to Pay Later by Its Extras Only',
    pictures: ['room-day'],
    factor: 1.12,
    extras: ['pay later', 'Free WiFi'],
  },
  {
    type: 'Room With “Pay Later” in Capitals',
    pictures: ['terrace-dusk'],
    factor: 1.15,
    rateKind: '023',
    paid: 'checkIn',
    extras: ['Pay Later'],
  },
  {
    type: 'All-Inclusive Room',
    description: '<p>Meals, drinks and the sauna.</p>',
    pictures: ['terrace-day', 'pool-day'],
    factor: 1.8,
    ...freeToCancel,
    extras: ['all-inclusive', 'Breakfast Buffet'],
  },
  {
    type: 'RUN OF  HOUSE',
    description: '<p>Run of the house: you learn at the desk which room is yours.</p>',
    pictures: ['facade-day'],
    factor: 0.8,
    notices: [
      { name: 'NOT_ALL_INCLUSIVE' },
      { description: 'Elevator/lift' },
      { name: 'A notice that nobody knows' },
    ],
  },
  { type: 'Room Without Picture and Description', pictures: [], factor: 0.7, hasSitesOnly: true },
];

/** Each is charged in another way. When one is gone, the checkout offers the next. */
export const roomsOfEveryCharge: readonly RoomKind[] = [
  { type: 'Room That Takes Credits', pictures: ['room-day', 'room-dusk'], ...freeToCancel },
  {
    type: 'Room to Pay at the Hotel',
    pictures: ['room-dusk'],
    factor: 1.1,
    rateKind: '023',
    ...freeToCancel,
    paid: 'checkIn',
  },
  { type: 'Room That Takes No Credits', pictures: ['room-dawn'], factor: 0.9, rateKind: '073' },
  {
    type: 'Room That Another Site Charges',
    pictures: ['room-night'],
    factor: 1.2,
    rateKind: '027',
    ...freeToCancel,
  },
  {
    type: 'Room That Is Gone Once It Is Chosen',
    pictures: ['terrace-dusk'],
    factor: 1.3,
    ...freeToCancel,
    soldOut: true,
  },
];
