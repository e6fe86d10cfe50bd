/** An entry of one of the CMS's lists. */
export interface DatasourceEntry {
  id: number;
  name: string;
  /** What deals hold. */
  value: string;
}

/** The CMS writes numbers as texts, too. */
export type CmsNumber = number | string;
/** A list that an editor has left alone comes as an empty text. */
export type CmsList<Entry> = Entry[] | '';
export type CabinRate = 'inside_rate' | 'oceanview_rate' | 'balcony_rate' | 'suite_rate';

/** A deal as editors keep it. Any field may be missing. */
export interface CruiseDeal extends Partial<Record<CabinRate, CmsNumber>> {
  _uid: string;
  headline?: string;
  ship?: string;
  ship_image?: { filename?: string };
  /** A value of the list of cruise lines. */
  cruise_line?: string;
  tags?: CmsList<string>;
  /** Dollars. */
  savings?: CmsNumber;
  /** The field that holds the price in its title. */
  choose_a_lead_rate?: CabinRate;
  departures?: string;
  /** Lines, which may hold markup. */
  itinerary?: CmsList<{ value?: string }>;
  special_deals_details?: CmsList<{ value?: string }>;
  special_offer_T_C?: string;
  /** An address, or a page of the app. */
  link?: string;
  region?: string;
  deal_type?: 'cruises' | 'voyages' | 'cruises_voyages';
}
