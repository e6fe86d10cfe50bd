import { inject } from '@angular/core';
import { defer, merge, Observable, switchMap, take, timer } from 'rxjs';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';

/** For guards that can't answer without the member's feature names: when these are slow, the loading overlay says so. */
export function awaitFeatures(): Observable<string[]> {
  const featureNames = inject(FeatureNames);
  const loadingHelper = inject(LoadingHelper);

  const overlay$ = new Observable<never>(() => {
    void loadingHelper.present();
    return () => void loadingHelper.dismiss();
  });
  const slow$ = timer(500).pipe(switchMap(() => overlay$));
  return defer(() => merge(featureNames.known$(), slow$).pipe(take(1)));
}
