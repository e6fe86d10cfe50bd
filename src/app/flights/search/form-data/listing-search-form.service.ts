/*
 * Fetches the form data of the listing tool and lifts what lies deep in its config to the top: the
 * number of passengers and whether employee number, name and hire date are locked. The relations
 * and travelers pass through unchanged.
 */
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { needs } from '@app/core/http/needs';
import { ListingFormConfig } from '../flight-search.model';
import { FormAnswer, SearchFormService } from './search-form.service';

type ListingAnswer = FormAnswer & Pick<ListingFormConfig, 'relations' | 'listingTravelers'>;

@Injectable({ providedIn: 'root' })
export class ListingSearchFormService {
  private readonly searchFormService = inject(SearchFormService);

  searchForm(): Observable<ListingFormConfig> {
    return this.searchFormService.searchForm<ListingAnswer>('listing').pipe(
      needs({ config: { flight: { modifyEmployeeNumber: {}, modifyName: {}, modifyHireDate: {} } } }),
      map((answer) => this.formData(answer)),
    );
  }

  private formData(answer: ListingAnswer): ListingFormConfig {
    // config is optional in the type, but needs has already failed an answer without it, which is
    // what the assertion rests on.
    const { flight, numberOfPassengers } = answer.config!;
    // A switch that does not say otherwise locks its field: {} gives true, { disabled: false }
    // gives false. The spread comes first, so the fields after it win.
    return {
      ...this.searchFormService.resolveConfig(answer),
      relations: answer.relations,
      listingTravelers: answer.listingTravelers,
      numTraveling: numberOfPassengers,
      disabledModifyEmpNumber: flight?.modifyEmployeeNumber?.disabled ?? true,
      disabledName: flight?.modifyName?.disabled ?? true,
      disabledHireDate: flight?.modifyHireDate?.disabled ?? true,
    };
  }
}
