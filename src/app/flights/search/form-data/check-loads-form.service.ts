/*
 * Fetches the form data for check_loads and replaces the airline list by what namedAirlines makes
 * of it; the other fields stay as they came.
 */
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { needs } from '@app/core/http/needs';
import { SearchFormConfig } from '../flight-search.model';
import { namedAirlines, SearchFormService } from './search-form.service';

@Injectable({ providedIn: 'root' })
export class CheckLoadsFormService {
  private readonly searchFormService = inject(SearchFormService);

  searchForm(): Observable<SearchFormConfig> {
    // For example, NV with a null name drops out, while code 45 with name 7 becomes the texts "45"
    // and "7".
    return this.searchFormService.searchForm<SearchFormConfig>('check_loads').pipe(
      needs({}),
      map((answer) => ({ ...answer, transportingAirlines: namedAirlines(answer.transportingAirlines) })),
    );
  }
}
