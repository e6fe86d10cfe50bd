import type { Competitor, Hotel } from './hotel.ts';
import type { Locality } from './localities.ts';

/** From 0 to 1 for each hotel by its number. Neighbours are far apart, and all together cover the range evenly. */
export const spread = (number: number, seed: number) => (number * Math.sqrt(seed)) % 1;

/** What is paid at the hotel (see `payLater`) takes no credits. */
const rateKinds = ['011', '023', '061', '012', '025', '041', '027', '161', '073', '181'];
const chains = ['Quiet Houses', 'Marlowe & Finch', 'Blue Door', 'Staywell Inns'];
const LONG_NAME = 'by the Old Botanical Gardens, Conference Centre, Thermal Baths and Spa';

/** What is special about a hotel. Every kind comes round again and again; pictures lack once in each place. */
export function kindsOf(hotel: Hotel, index: number, { isResort }: Locality): Partial<Hotel> {
  const isEach = (count: number, first: number) => index % count === first;
  return {
    rateKind: rateKinds[index % rateKinds.length],
    weekendExtra: (index % 4) / 10,
    ...(isEach(4, 1) && { chain: chains[Math.floor(index / 4) % chains.length] }),
    ...(isEach(5, 1) && { payLater: true }),
    ...(isEach(isResort ? 2 : 12, 1) && { allInclusive: true }),
    ...(isEach(11, 6) && { adultsOnly: true }),
    ...(isEach(13, 8) && { builtYear: 2026 }),
    ...(isEach(14, 9) && { bestSellerRank: Math.ceil(index / 14) }),
    ...(isEach(7, 3) && { promotions: ['super-saver'] }),
    ...(isEach(14, 12) && { promotions: ['employee-discount', 'hbd_exclusive_deal'] }),
    ...(isEach(8, 7) && { fullAtWeekends: true }),
    ...(isEach(9, 4) && { feeDollars: 12 }),
    ...(isEach(17, 11) && { rating: undefined, reviews: undefined }),
    ...(isEach(19, 10) && { orvo: undefined }),
    ...(isEach(23, 16) && { name: `${hotel.name} ${LONG_NAME}` }),
    ...(index === 14 && { pictures: [] }),
    ...(index === 21 && { pictures: ['lost-picture', ...hotel.pictures.slice(1)] }),
  };
}

const competitors: readonly Competitor[] = ['BKG', 'EPS', 'AGD', 'PCN'];
const priceOfStars = [0, 0.45, 0.65, 1, 1.35, 2.3];

export function pricesOf(stars: number, number: number, locality: Locality) {
  const dollars = Math.round(locality.dollars * priceOfStars[stars] * (0.8 + 0.5 * spread(number, 2)));
  const dearer = (share: number) => Math.round(dollars * (1 + share));
  return {
    dollars,
    publicDollars: dearer(0.4 * spread(number, 3)),
    // None to four of them. Now and then one is cheaper.
    competitors: Object.fromEntries(
      competitors
        .slice(0, number % 5)
        .map((service, turn) => [service, dearer(0.4 * spread(number + turn, 7) - 0.05)]),
    ),
  };
}
