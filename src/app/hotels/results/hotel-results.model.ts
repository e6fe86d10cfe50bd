import { Hotel } from '@app/hotels/card/hotel.model';

/** What a hotel search answers. */
export interface HotelSearchResponse {
  hotels: Hotel[];
  meta?: HotelsMeta | null;
  traceable?: unknown;
  cache_key?: string | null;
}

/** One event of the stream of results. Its hotels take the place of those before. */
export interface HotelStreamEvent extends Partial<HotelSearchResponse> {
  /** The answer is complete. */
  closeStream: boolean;
  /** A first or following page. */
  initialContentLoad: boolean | null;
  /** Any but the first page. */
  endContentLoad: boolean | null;
}

export interface HotelsMeta {
  request_info?: {
    keyword?: string;
    /** No hotel has this name: here are others. */
    keyword_applied?: boolean;
    /** The airport that the results are sorted by. */
    sort_value?: string;
  };
  summary?: HotelsSummary;
}

export interface HotelsSummary {
  applied_currency_exchange_rate?: { to?: string };
  review_rating_categories?: ReviewCategory[];
  accommodation_types?: { type: string }[];
  airports?: { key: string }[];
  /** Names by id. */
  amenities?: Record<string, string>;
  /** Airports are those of the `subType` "airport". */
  neighborhoods?: { key: number; name: string; subType?: string }[];
  special_types?: Record<string, unknown>;
  /** Of the search without its filters. */
  all_results?: ResultsSummary & { star_ratings?: unknown[] };
  /** Of the list as it is filtered. */
  current_results?: ResultsSummary & { accommodation_types?: Record<string, number> };
}

export interface ReviewCategory {
  name: string;
  description: string;
}

export interface ResultsSummary {
  price_range?: {
    price_low: number;
    price_high: number;
    /** How many hotels a bucket holds, by its lowest price. */
    counts?: Record<string, number>;
  };
  traits?: { attributes?: { adults_only?: number } };
}

/** The currency of all amounts in an answer. */
export const currencyOf = (meta?: HotelsMeta | null) =>
  meta?.summary?.applied_currency_exchange_rate?.to || 'USD';
