import { HotelsSummary, ResultsSummary } from '@app/hotels/results/hotel-results.model';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';

export interface PriceRange {
  lower: number;
  upper: number;
}

/** The hotels whose night costs `key` or more, up to the next bucket. */
export interface PriceBucket {
  key: number;
  value: number;
}

/** A slider over the prices of all hotels. */
export interface PriceFilter {
  buckets: PriceBucket[];
  /** Where the slider ends; it begins at 0. */
  highest: number;
  /** Where the knobs stand while nobody has moved them, and after "Reset". */
  allPrices: PriceRange;
  knobs: PriceRange;
}

type Bounds = HotelSearch['priceRange'];
type Prices = NonNullable<ResultsSummary['price_range']>;

/** Nothing where there are no prices. */
export function priceFilterOf(
  { all_results, current_results }: HotelsSummary,
  { lower, upper }: Bounds,
): PriceFilter | undefined {
  const all = all_results?.price_range;
  if (!all?.price_high) return undefined;
  const left = current_results?.price_range;
  const { lower: lowest, upper: highest } = wholeRange(all);
  return {
    buckets: buildPriceRangeItems(all.counts ?? {}),
    highest,
    allPrices: { lower: lower ? Math.floor(Number(lower)) : lowest, upper: upper ? Number(upper) : highest },
    knobs:
      lower && upper
        ? { lower: Number(lower), upper: Number(upper) }
        : // Where no hotel is left, its prices are 0.
          wholeRange(left?.price_high ? left : all),
  };
}

const wholeRange = ({ price_low, price_high }: Prices): PriceRange => ({
  lower: Math.floor(price_low),
  upper: Math.ceil(price_high),
});

/** The API leaves empty buckets out. */
export function buildPriceRangeItems(counts: NonNullable<Prices['counts']>): PriceBucket[] {
  const keys = Object.keys(counts)
    .map(Number)
    .sort((one, other) => one - other);
  const width = keys[1] - keys[0];
  const steps = width > 0 ? Math.ceil((keys[keys.length - 1] + 20 - keys[0]) / width) : 0;
  const all = new Set([...keys, ...Array.from({ length: steps }, (_, step) => keys[0] + step * width)]);
  return [...all].sort((one, other) => one - other).map((key) => ({ key, value: counts[key] ?? 0 }));
}

/** The search's bounds for these knobs; the slider's beginning is none. */
export const boundsOf = ({ lower, upper }: PriceRange): Bounds => ({
  lower: lower > 0 ? String(lower) : '',
  upper: String(upper),
});
