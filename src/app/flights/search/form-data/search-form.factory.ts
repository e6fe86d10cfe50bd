import { inject, Injectable } from '@angular/core';
import { Params } from '@angular/router';
import { Observable } from 'rxjs';
import { AnyFormConfig, ToolKey } from '../flight-search.model';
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

/** What serves the search under a tool: its own service and rules, or those of ticketing. */
@Injectable({ providedIn: 'root' })
export class SearchFormFactory {
  private readonly services: Partial<Record<ToolKey, FormDataService>> = {
    ticketing: inject(TicketingSearchFormService),
    listing: inject(ListingSearchFormService),
    cobus: inject(CobusSearchFormService),
    check_loads: inject(CheckLoadsFormService),
  };
  private readonly strategies: Partial<Record<ToolKey, SearchFormStrategy>> = {
    ticketing: inject(TicketingSearchFormStrategy),
    listing: inject(ListingSearchFormStrategy),
    cobus: inject(CobusSearchFormStrategy),
  };

  getInstance(toolKey: ToolKey): FormDataService {
    return this.services[toolKey] ?? this.services.ticketing!;
  }

  getStrategy(toolKey: ToolKey): SearchFormStrategy {
    return this.strategies[toolKey] ?? this.strategies.ticketing!;
  }
}
