/**
 * Keeps the table of car models and turns its rows into vehicles, which the fleet picks by
 * position. Equipment and transmission are not stored: two functions derive them from the other
 * fields, and the filters of the results use these. The three flags at the end are either true or
 * absent.
 */
export interface Vehicle {
  /** Its class, as the filters name it. */
  size: string;
  makeModel: string;
  /** The name of a file. */
  picture?: string;
  passengers: number;
  bags: number;
  doors: number;
  /** US dollars a day, without taxes. */
  perDay: number;
  isManual?: true;
  hasLimitedDistance?: true;
  lacksAirConditioning?: true;
}

type Own = Pick<Vehicle, 'isManual' | 'hasLimitedDistance' | 'lacksAirConditioning'>;
type Row = readonly [
  size: string,
  makeModel: string,
  picture: string,
  passengers: number,
  bags: number,
  doors: number,
  perDay: number,
  own?: Own,
];

/**
 * `carsAt` steps through these 17 rows and the 20 vendors at once. The two counts share no
 * divisor, so a pair returns only after 340 cars; with 20 rows it would return after 20, fewer
 * than the 31 cars in LIS. The second row also serves as the base of `hardCars`.
 */
const rows: readonly Row[] = [
  ['Economy', 'Sorrel Pip', 'economy', 4, 1, 3, 28.5, { isManual: true }],
  ['Intermediate', 'Ormond Lindis', 'intermediate', 5, 3, 4, 42.1],
  ['Medium SUV', 'Tamar Ridge', 'suv', 5, 4, 5, 52.25],
  ['7 seat minivan', 'Avonlea Seven', 'minivan', 7, 5, 5, 67],
  ['Convertible', 'Calder Breeze', 'convertible', 4, 2, 2, 78.4, { hasLimitedDistance: true }],
  ['Compact', 'Sorrel Fern', 'economy', 5, 2, 5, 32.9, { isManual: true }],
  ['Fullsize', 'Ormond Castra', 'intermediate', 5, 4, 4, 55.6],
  ['Large SUV', 'Tamar Summit', 'suv', 7, 5, 5, 86.3],
  ['Luxury', 'Calder Aria', 'convertible', 4, 2, 2, 128, { hasLimitedDistance: true }],
  ['9 seat minivan', 'Avonlea Nine', 'minivan', 9, 6, 5, 92.75, { isManual: true }],
  ['Premium', 'Ormond Regis', 'intermediate', 5, 4, 4, 97],
  ['Mini', 'Sorrel Bee', 'economy', 2, 1, 3, 24.2, { isManual: true, lacksAirConditioning: true }],
  ['Special', 'Tamar Alpine', 'suv', 5, 4, 5, 104.5],
  ['Estate', 'Ormond Lindis Cross Country Grand Touring Sportwagon', 'intermediate', 5, 5, 5, 58.8],
  ['Compact elite', 'Sorrel Iris', 'economy', 5, 2, 5, 39.4],
  ['12-passenger van', 'Avonlea Twelve', 'minivan', 12, 8, 4, 118.2, { hasLimitedDistance: true }],
  // The app's filters have no place for this class.
  ['Cargo van', 'Avonlea Carrier', 'minivan', 2, 9, 3, 61.9, { isManual: true, hasLimitedDistance: true }],
];

/**
 * A row without flags spreads `undefined`, which adds no field.
 */
export const vehicles: readonly Vehicle[] = rows.map(
  ([size, makeModel, picture, passengers, bags, doors, perDay, own]) => ({
    size,
    makeModel: `${makeModel} or similar`,
    picture,
    passengers,
    bags,
    doors,
    perDay,
    ...own,
  }),
);

/**
 * The price is that of the car given, which `carsAt` varies by airport: a Tamar Ridge at 52.25 has
 * navigation, but at 0.85 of that, 44.41, it has none.
 */
export const equipmentOf = ({ lacksAirConditioning, doors, perDay }: Vehicle): string[] => [
  ...(lacksAirConditioning ? [] : ['Air conditioning']),
  ...(perDay > 50 ? ['Navigation'] : []),
  ...(doors > 3 ? ['Child seat'] : []),
];

export const transmissionOf = ({ isManual }: Vehicle) => (isManual ? 'Manual' : 'Automatic');
