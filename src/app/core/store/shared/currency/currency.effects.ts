/*
 * Loads the bookable currencies whenever asked, without a look at what the store already holds.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as CurrencyActions from './currency.actions';
import { CurrencyService } from './currency.service';

@Injectable()
export class CurrencyEffects {
  private readonly currencyService = inject(CurrencyService);

  readonly loadBookableCurrencies$ = requestEffect({
    on: CurrencyActions.loadBookableCurrencies,
    call: () => this.currencyService.getBookableCurrencies(),
    // The API's field name ends here: the action and the state behind it know only
    // `bookableCurrencies`.
    success: ({ enabled_booking_currencies }) =>
      CurrencyActions.loadBookableCurrenciesSuccess({ bookableCurrencies: enabled_booking_currencies }),
    failure: CurrencyActions.loadBookableCurrenciesFailure,
  });
}
