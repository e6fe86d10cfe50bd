import { CruiseDeal } from './cruise-deal.model';

/** Where a deal stands, and among which. */
interface CruiseListing {
  /** "Cruises" or "Voyages". */
  lineOfBusiness: string;
  currentPage: number;
  /** From 1. */
  index: number;
}

/** A deal as usage events know it. */
export const cruiseItem = (deal: CruiseDeal, { lineOfBusiness, currentPage, index }: CruiseListing) => ({
  item_id: deal._uid,
  item_name: deal.headline,
  item_brand: deal.cruise_line,
  item_category: deal.deal_type,
  item_category_1: deal.link,
  item_category_2: deal.region,
  item_category_3: deal.ship,
  item_list_name: 'Cruise Search Results',
  item_variant: lineOfBusiness,
  item_list_id: currentPage,
  index,
  quantity: 1,
});
