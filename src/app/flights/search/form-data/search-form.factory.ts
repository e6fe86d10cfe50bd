/*
 * Tells callers which service loads the form data of a tool and which strategy holds its search
 * rules. Both answers come from tables keyed by tool, filled when the root instance is built, so
 * asking for one tool also creates the services of the others. The lookups are plain reads and
 * hand out the same objects each time.
 */
import { inject, Injectable } from '@angular/core';
import { Params } from '@angular/router';
import { Observable } from 'rxjs';
import { AnyFormConfig, FormToolKey, SearchTool } from '../flight-search.model';
import { CobusSearchFormStrategy } from '../strategies/cobus-search-form.strategy';
import { ListingSearchFormStrategy } from '../strategies/listing-search-form.strategy';
import { SearchFormStrategy } from '../strategies/search-form.strategy';
import { TicketingSearchFormStrategy } from '../strategies/ticketing-search-form.strategy';
import { CheckLoadsFormService } from './check-loads-form.service';
import { CobusSearchFormService } from './cobus-search-form.service';
import { ListingSearchFormService } from './listing-search-form.service';
import { TicketingSearchFormService } from './ticketing-search-form.service';

interface FormDataService {
  searchForm(params?: Params): Observable<AnyFormConfig>;
}

/** What serves the search under a tool: its own service and rules. */
@Injectable({ providedIn: 'root' })
export class SearchFormFactory {
  /**
   * The Record type makes a tool key without an entry a compile error. The inject calls work here
   * because field initializers run in the injection context.
   */
  private readonly services: Record<FormToolKey, FormDataService> = {
    ticketing: inject(TicketingSearchFormService),
    listing: inject(ListingSearchFormService),
    cobus: inject(CobusSearchFormService),
    check_loads: inject(CheckLoadsFormService),
  };
  /**
   * Has no check_loads: that tool has form data but no strategy, so getStrategy does not accept
   * its key.
   */
  private readonly strategies: Record<SearchTool, SearchFormStrategy> = {
    ticketing: inject(TicketingSearchFormStrategy),
    listing: inject(ListingSearchFormStrategy),
    cobus: inject(CobusSearchFormStrategy),
  };

  getInstance(toolKey: FormToolKey): FormDataService {
    return this.services[toolKey];
  }

  getStrategy(toolKey: SearchTool): SearchFormStrategy {
    return this.strategies[toolKey];
  }
}
