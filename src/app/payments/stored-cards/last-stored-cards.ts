import { inject, linkedSignal, Signal, WritableSignal } from '@angular/core';
import { Store } from '@ngrx/store';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import {
  selectPaymentMethods,
  selectPaymentMethodsLoaded,
  selectPaymentMethodsPending,
} from '@app/core/store/shared/shared.selectors';

/**
 * The member's cards, or nothing until they have come, unless some are `known` already. While the store loads them
 * again, and after that has failed, it has none: then the last ones stand.
 */
export function lastStoredCards(
  known?: Signal<StoredCard[] | undefined>,
): WritableSignal<StoredCard[] | undefined> {
  const store = inject(Store);
  const stored = store.selectSignal(selectPaymentMethods);
  const isLoaded = store.selectSignal(selectPaymentMethodsLoaded);
  const isPending = store.selectSignal(selectPaymentMethodsPending);
  return linkedSignal<StoredCard[] | undefined, StoredCard[] | undefined>({
    source: () => (isLoaded() && !isPending() ? stored() : undefined),
    computation: (cards, before) => cards ?? before?.value ?? known?.(),
  });
}
