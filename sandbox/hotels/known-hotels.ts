/*
 * Holds hand-written hotels for a few towns, with fixed prices, ratings and pictures that can be
 * relied on by name. The keys are city names spelled as in localities.ts, and a town without an
 * entry gives undefined. Prices are dollars for a night: Casa do Miradouro costs 118 against 153
 * in public, a discount of 35. The search tests count on Hotel Ribeira Nova at 118 and on Palácio
 * da Estrela Velha at 150 with a fee of 15, and expect the keyword "ribeira" to find a single
 * hotel in Lisbon. Two Lisbon hotels share one amenities array, so changing it in place changes
 * both.
 */
import type { Hotel } from './hotel.ts';
import { ribeiraRooms } from './rooms/known-rooms.ts';
import { specialHotels } from './special-hotels.ts';

/**
 * Only the position is required; any field of a hotel may be left out, as Berghotel Seeblick does
 * with its stars and prices, so an entry alone is not enough for priceOf. Degrees run clockwise
 * from north: 0.6 miles at 175 is about 0.6 miles south and 0.05 east. The distance belongs to the
 * hotel and may differ from that of its quarter: Casa do Miradouro is 0.4 miles out, while Alfama
 * is listed at 0.7.
 */
export interface KnownHotel extends Partial<Hotel> {
  /** The quarter, and miles and compass degrees from the middle of the town. */
  where: readonly [quarter: string, miles: number, degrees: number];
}

/** Those that most people look for. */
const amenities = [8388608, 2, 64, 128, 8, 16];

/** The best hotels of some towns, by the name of the city. They cost the same on every day. */
export const knownHotels: Record<string, readonly KnownHotel[]> = {
  Lisbon: [
    {
      name: 'Casa do Miradouro',
      where: ['Alfama', 0.4, 115],
      address: 'Rua das Escolas Gerais 41',
      about:
        'Tiled rooms on five quiet floors, two minutes from the tram and the viewpoint the house is named after.',
      stars: 4,
      rating: 8.6,
      reviews: 1234,
      dollars: 118,
      publicDollars: 153,
      competitors: { BKG: 151, EPS: 146 },
      promotions: ['super-saver'],
      pictures: ['oldtown-day', 'terrace-dusk', 'room-day'],
      amenities,
    },
    {
      name: 'Hotel Jardim das Amoreiras',
      where: ['Príncipe Real', 1.1, 260],
      stars: 5,
      rating: 9.1,
      reviews: 618,
      dollars: 163,
      publicDollars: 226,
      competitors: { BKG: 224, AGD: 219 },
      payLater: true,
      rateKind: '023',
      pictures: ['room-dawn', 'facade-dawn', 'pool-day'],
    },
    {
      name: 'Hotel Ribeira Nova',
      where: ['Baixa', 0.6, 175],
      address: 'Rua do Arsenal 12',
      about:
        'Tiled rooms on five quiet floors, two minutes from the tram and the ferries, with a pool on the roof ' +
        'that stays open until midnight.',
      rooms: ribeiraRooms,
      stars: 4,
      rating: 8.8,
      reviews: 867,
      dollars: 118,
      publicDollars: 153,
      competitors: { BKG: 153, EPS: 149 },
      pictures: ['pool-dusk', 'facade-dusk', 'room-day'],
      amenities,
    },
    {
      name: 'Grande Hotel do Largo',
      where: ['Chiado', 0.3, 215],
      stars: 4,
      rating: 8.2,
      reviews: 2071,
      dollars: 109,
      publicDollars: 131,
      competitors: { BKG: 131, EPS: 127 },
      pictures: ['facade-day', 'room-dusk', 'terrace-night'],
    },
    {
      name: 'Doca Azul',
      where: ['Belém', 3.8, 255],
      stars: 3,
      rating: 7.8,
      reviews: 455,
      dollars: 96,
      publicDollars: 119,
      competitors: { AGD: 119 },
      promotions: ['employee-discount'],
      pictures: ['harbour-dusk', 'room-night', 'facade-dawn'],
    },
    {
      name: 'Pensão Varanda do Tejo',
      where: ['Graça', 1.4, 70],
      stars: 3,
      rating: 8.4,
      reviews: 318,
      dollars: 87,
      publicDollars: 102,
      competitors: { BKG: 102, EPS: 99 },
      pictures: ['terrace-dawn', 'oldtown-dusk', 'room-day'],
    },
    {
      name: 'Palácio da Estrela Velha',
      where: ['Príncipe Real', 0.8, 225],
      stars: 5,
      rating: 9,
      reviews: 274,
      dollars: 150,
      feeDollars: 15,
      publicDollars: 190,
      competitors: { BKG: 188 },
      pictures: ['pool-day', 'oldtown-night', 'room-dusk'],
    },
  ],
  Denver: specialHotels,
  Interlaken: [
    { name: 'Berghotel Seeblick', where: ['Bönigen', 2.1, 72], pictures: ['mountains-day', 'room-dusk'] },
  ],
  Malé: [
    { name: 'Coral Pier Resort', where: ['Villingili', 1.6, 250], pictures: ['island-day', 'pool-dusk'] },
  ],
  'New York': [
    {
      name: 'The Alder House',
      where: ['Chelsea', 2.2, 3],
      stars: 5,
      rating: 9.2,
      reviews: 1530,
      dollars: 204,
      publicDollars: 262,
      competitors: { BKG: 259, EPS: 248 },
      pictures: ['skyline-day', 'room-night', 'terrace-dusk'],
    },
  ],
};
