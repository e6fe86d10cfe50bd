/*
 * Clears the stored marketing parameters once the term that LinkOpener gave them has passed.
 */
import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { UTMParamsActions } from '@app/core/store/shared/shared.actions';
import { selectUTMParams } from '@app/core/store/shared/shared.selectors';

/** Forgets where the member once came from. */
export function checkUTMExpiration(): void {
  const store = inject(Store);
  const { expirationTime } = store.selectSignal(selectUTMParams)();
  // An empty term clears nothing. Nor does an unreadable one, since comparisons with an invalid
  // date are false.
  if (expirationTime && new Date(expirationTime) < new Date()) {
    store.dispatch(UTMParamsActions.clearUTMParams());
  }
}
