import { inject } from '@angular/core';
import { EMPTY, Observable, switchMap } from 'rxjs';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { whileShown } from './while-shown';

/**
 * Shows the loading overlay while `isPending$` says so, and no longer than the page is in front. Call it where the page
 * injects.
 */
export function loadingWhileShown(isPending$: Observable<boolean>): void {
  const loadingHelper = inject(LoadingHelper);
  const overlay$ = new Observable<never>(() => {
    void loadingHelper.present();
    return () => void loadingHelper.dismiss();
  });
  whileShown(isPending$.pipe(switchMap((isPending) => (isPending ? overlay$ : EMPTY)))).subscribe();
}
