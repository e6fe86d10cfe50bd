/*
 * Sends two kinds of usage events: the deals of a page that has come, and a search that a member
 * starts. Deals become items through `cruiseItem`, the same mapping the card uses for a selection,
 * and go out in batches. For a search, chosen values are replaced by the names that members see.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { CruiseSearchForm, CruiseSearchOption } from '@app/cruises/search/cruise-search.model';
import { CruiseDeal } from './cruise-deal.model';
import { cruiseItem } from './cruise-item';

/**
 * A page of 20 deals goes out as three events, of 9, 9 and 2 items. An empty page sends none.
 */
const ITEMS_PER_EVENT = 9;
const line_of_business = 'Cruises';

/** What the deals and the search above them report to analytics. */
@Injectable()
export class CruiseDealsAnalyticsService {
  private readonly analyticsService = inject(AnalyticsService);

  /** A page of deals has come. `first` is the place of its first one, from 1. */
  readonly logViewItemList = reports(
    (deals: CruiseDeal[], currentPage: number, first: number, lineOfBusiness: string) => {
      // Places are given before the list is cut, so they run on across the events: with `first` at
      // 13, the third deal is 15.
      const items = deals.map((deal, place) =>
        cruiseItem(deal, { lineOfBusiness, currentPage, index: first + place }),
      );
      for (let place = 0; place < items.length; place += ITEMS_PER_EVENT) {
        void this.analyticsService.logViewItemList({
          line_of_business,
          item_list_id: currentPage,
          item_list_name: 'Cruises Search Results',
          items: items.slice(place, place + ITEMS_PER_EVENT),
        });
      }
    },
  );

  readonly logSearch = reports(
    (
      { region, cruiseLine, port, date, duration }: CruiseSearchForm,
      options: { regions: CruiseSearchOption[]; cruiseLines: CruiseSearchOption[] },
      variant: string,
    ) =>
      this.analyticsService.logViewSearchResults({
        line_of_business,
        variant,
        region: nameOf(region, options.regions),
        cruise_line: nameOf(cruiseLine, options.cruiseLines),
        port,
        date,
        duration,
      }),
  );
}

/**
 * Undefined when nothing is chosen or the options don't hold the value, as before they have
 * loaded.
 */
const nameOf = (chosen: string, options: CruiseSearchOption[]) =>
  options.find(({ value }) => value === chosen)?.name;
