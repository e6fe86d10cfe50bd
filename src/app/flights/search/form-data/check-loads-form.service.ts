import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { needs } from '@app/core/http/needs';
import { SearchFormConfig } from '../flight-search.model';
import { SearchFormService } from './search-form.service';

/** Its form data are the API's answer as it comes. */
@Injectable({ providedIn: 'root' })
export class CheckLoadsFormService {
  private readonly searchFormService = inject(SearchFormService);

  searchForm(): Observable<SearchFormConfig> {
    return this.searchFormService.searchForm<SearchFormConfig>('check_loads').pipe(needs({}));
  }
}
