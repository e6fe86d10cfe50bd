import { airports } from '../core/airports.ts';
import { pointFrom } from '../core/miles.ts';
import { places, type SamplePlace } from '../core/places.ts';
import { amenities } from './amenities.ts';
import type { Competitor, Hotel, Quarter } from './hotel.ts';
import { knownHotels } from './known-hotels.ts';
import { localities, type Locality } from './localities.ts';

const cityOf = ({ name }: SamplePlace) => name.split(', ')[0] as string;

/** A number from 0 to 1 for each hotel. Neighbours are far apart, and all together cover the range evenly. */
const spread = (index: number, seed: number) => (index * Math.sqrt(seed)) % 1;

const times = ['day', 'dusk', 'dawn', 'night'];

/** No two alike, and none like those of the next hotel. */
function picturesOf({ scenes }: Locality, index: number): string[] {
  const all = [...scenes, 'facade', 'pool', 'terrace', 'room'];
  return [0, 2, 4].map((step) => {
    const scene = all[(index + step) % all.length];
    return `${scene}-${times[(index + step + Math.floor(index / all.length)) % times.length]}`;
  });
}

function quartersOf(place: SamplePlace, locality: Locality): Quarter[] {
  const first = 100 * (places.indexOf(place) + 1);
  return [
    ...locality.quarters.map(([name, miles, degrees]) => ({ name, ...pointFrom(place, miles, degrees) })),
    ...locality.airports.flatMap((code) =>
      airports
        .filter((airport) => airport.code === code)
        .map(({ name, latitude, longitude }) => ({ name, latitude, longitude, airport: code })),
    ),
  ].map((quarter, index) => ({ key: first + index, ...quarter }));
}

const starsInTurn = [4, 3, 5, 3, 4, 2, 3, 4, 3, 1, 4, 5, 2];
const priceOfStars = [0, 0.45, 0.65, 1, 1.35, 2.3];
const rateKinds = ['011', '061', '023', '012', '025', '041', '027', '161', '073', '181'];
const competitors: readonly Competitor[] = ['BKG', 'EPS', 'AGD', 'PCN'];
const chains = ['Quiet Houses', 'Marlowe & Finch', 'Blue Door', 'Staywell Inns'];
const LONG_NAME = 'by the Old Botanical Gardens, Conference Centre, Thermal Baths and Spa';

/** Every kind of hotel that there is comes round again and again. */
function kindsOf(index: number, { isResort }: Locality): Partial<Hotel> {
  const isEach = (count: number, first: number) => index % count === first;
  return {
    rateKind: rateKinds[index % rateKinds.length],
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
    weekendExtra: (index % 4) / 10,
  };
}

function pricesOf(index: number, stars: number, locality: Locality) {
  const dollars = Math.round(
    locality.dollars * (priceOfStars[stars] as number) * (0.8 + 0.5 * spread(index, 2)),
  );
  const dearer = (share: number) => Math.round(dollars * (1 + share));
  return {
    dollars,
    publicDollars: dearer(0.4 * spread(index, 3)),
    // Now and then somebody else is cheaper.
    competitors: Object.fromEntries(
      competitors
        .slice(0, index % 5)
        .map((code, place) => [code, dearer(0.4 * spread(index + place, 7) - 0.05)]),
    ),
  };
}

function hotelsOf(place: SamplePlace): Hotel[] {
  const locality = localities[cityOf(place)] as Locality;
  const quarters = quartersOf(place, locality);
  const known = knownHotels[cityOf(place)] ?? [];
  const names = locality.patterns.flatMap((_, round) =>
    locality.names.map((name, index) =>
      (locality.patterns[(index + round) % locality.patterns.length] as string).replace('#', name),
    ),
  );

  return Array.from({ length: locality.hotels }, (_, index): Hotel => {
    const number = 1000 * places.indexOf(place) + index + 1;
    const name = names[index - known.length] ?? '';
    const stars = starsInTurn[index % starsInTurn.length] as number;
    const quarter = quarters[index % quarters.length] as Quarter;
    const hotel = {
      number,
      orvo: 70_000 + number,
      rateKind: '011',
      name: index % 23 === 16 ? `${name} ${LONG_NAME}` : name,
      place,
      quarter,
      // From the middle of the quarter outwards, each in another direction.
      ...pointFrom(quarter, 0.12 * Math.sqrt(Math.floor(index / quarters.length) + 1), 137.5 * index),
      stars,
      rating: Math.round(10 * (5.8 + 0.5 * stars + 1.6 * spread(index, 5))) / 10,
      reviews: Math.round(12 + 2400 * spread(index, 11) ** 2),
      pictures: picturesOf(locality, index),
      amenities: Object.keys(amenities)
        .map(Number)
        .filter((_, place) => spread(index + 1, place + 10.3) < 0.6),
      ...pricesOf(index, stars, locality),
      views: Math.round(900 * spread(index, 13)),
      bookings: index % 6,
      score: locality.hotels - index,
    };
    const own = known[index];
    if (!own) return { ...hotel, ...kindsOf(index, locality) };
    const { quarterName, miles, ...traits } = own;
    const degrees = locality.quarters.find(([name]) => name === quarterName)?.[2] as number;
    return {
      ...hotel,
      quarter: quarters.find(({ name }) => name === quarterName) as Quarter,
      ...pointFrom(place, miles, degrees),
      ...traits,
    };
  });
}

let made: readonly Hotel[] | undefined;
/** Every hotel of the world, the best of each place first. Made at the first question: most sandboxes are never asked. */
export const catalogue = () => (made ??= places.flatMap(hotelsOf));
