/** The API writes numbers as texts, too. */
export type Amount = number | string;

/** An offer among the results of a search. */
export interface Car {
  id: string;
  code: string;
  /** Its class: "Economy". */
  size: string;
  make_model: string;
  image?: string;
  /** "HERTZ" */
  vendor: { name: string };
  passengers: number;
  bags: number;
  /** With taxes, like all amounts in the currency of the results. */
  rate_total: Amount;
  /** What others pay for the same. */
  retail_rate: Amount;
  daily_rate: Amount;
  daily_rate_without_taxes_fees: Amount;
  daily_rate_usd: Amount;
  /** Whether a card is needed to book it. */
  cc_required: boolean;
  /** Days. */
  rental_duration: number;
}

/** What the results are made of. The filters send the labels of these maps. */
export interface CarsMeta {
  currency_code: string;
  total_pages: number;
  class_size: Record<string, string>;
  vendors: Record<string, string>;
  passengers: Record<string, string>;
  doors: Record<string, string>;
  equipment: Record<string, string>;
  transmissions: Record<string, string>;
}

export interface CarsResponse {
  data: Car[];
  meta?: CarsMeta;
}
