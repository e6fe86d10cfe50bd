/*
 * Answers the wish for countries with a service call, after a look at what the store holds.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, switchMap, take } from 'rxjs';
import { requestEffect } from '@app/core/store/request-effect';
import { selectCountries } from '@app/core/store/shared/shared.selectors';
import * as CountriesActions from './countries.actions';
import { CountryService } from './country.service';

@Injectable()
export class CountriesEffects {
  private readonly countryService = inject(CountryService);
  private readonly countries$ = inject(Store).select(selectCountries);

  /** Many pages ask for the countries; once they are held, nothing is sent. */
  readonly loadCountries$ = requestEffect({
    on: CountriesActions.loadCountries,
    // `take(1)` looks at the store once; without it, every later change of the list would run
    // through here again. A missing or empty list leads to the request. With one country or more
    // the observable completes without a value, so there is nothing to make a success from.
    call: ({ isAwaited }) =>
      this.countries$.pipe(
        take(1),
        filter((held) => !held?.length),
        switchMap(() => this.countryService.getAll(isAwaited)),
      ),
    success: (countries) => CountriesActions.loadCountriesSuccess({ countries }),
    failure: CountriesActions.loadCountriesFailure,
    forEveryone: true,
  });
}
