import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import {
  CruiseSearchCriteria,
  CruiseSearchForm,
  CruiseSearchRow,
} from '@app/cruises/search/cruise-search.model';
import { CruisesHelper } from '@app/cruises/search/cruises.helper';
import { CruiseDeal } from './cruise-deal.model';
import { cruiseItem } from './cruise-item';

const ITEMS_PER_EVENT = 9;
const line_of_business = 'Cruises';

/** What the deals and the search above them report to analytics. */
@Injectable()
export class CruiseDealsAnalyticsService {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly cruisesHelper = inject(CruisesHelper);

  /** A page of deals has come. `first` is the place of its first one, from 1. */
  readonly logViewItemList = reports(
    (deals: CruiseDeal[], currentPage: number, first: number, lineOfBusiness: string) => {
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

  /** What was chosen, by its name where it has one. */
  readonly logSearch = reports(
    (
      { region, cruiseLine, port, date, duration }: CruiseSearchForm,
      { zones, vendors }: CruiseSearchCriteria,
      variant: string,
    ) =>
      this.analyticsService.logViewSearchResults({
        line_of_business,
        variant,
        region: this.nameOf(region, zones),
        cruise_line: this.nameOf(cruiseLine, vendors),
        port,
        date,
        duration,
      }),
  );

  private nameOf(chosen: string, rows?: CruiseSearchRow[]): string | undefined {
    return this.cruisesHelper.formatSelectedData(rows).find(({ value }) => value === chosen)?.name;
  }
}
