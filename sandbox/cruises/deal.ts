/**
 * Rates and savings may be numbers or text, so whoever calculates with them must convert them
 * first.
 */
type Amount = number | string;

/** A deal as the CMS keeps it. */
export interface CruiseDeal {
  _uid: string;
  headline: string;
  ship: string;
  ship_image: { filename: string };
  cruise_line: string;
  tags: string[];
  savings: Amount;
  /**
   * The name of the rate field to lead with, such as "inside_rate".
   */
  choose_a_lead_rate: string;
  inside_rate: Amount;
  oceanview_rate: Amount;
  balcony_rate: Amount;
  suite_rate: Amount;
  departures: string;
  itinerary: { value: string }[];
  special_deals_details: { value: string }[];
  special_offer_T_C: string;
  link: string;
  region: string;
  duration: string;
  deal_type: 'cruises' | 'voyages' | 'cruises_voyages';
  cruise_filters: readonly string[];
}
