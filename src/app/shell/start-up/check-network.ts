/*
 * Watches the network from the state at the start onwards. A return is reported at once, while the
 * loads wait until the network has held for two seconds; a loss in between cancels them. It must
 * be called in an injection context, for `inject` and `takeUntilDestroyed`.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { distinctUntilChanged, EMPTY, startWith, switchMap, timer } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { withoutParams } from '@app/core/privacy/without-params';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { selectMissingLoads } from './missing-loads';

/** When the network is back, it reports the loss and brings what the start could not load. */
export function checkNetwork(): void {
  const network = inject(NetworkStatusService);
  const store = inject(Store);
  const router = inject(Router);
  const analyticsService = inject(AnalyticsService);
  const missingLoads = store.selectSignal(selectMissingLoads);
  const report = reports(() =>
    analyticsService.logEvent('network_error', { url: withoutParams(router.url) }),
  );

  network.changes$
    .pipe(
      startWith(network.online),
      distinctUntilChanged(),
      switchMap((online, changes) => {
        // `changes` is the index of the value. Online at the start has index 0 and is no return;
        // offline first, then online, has index 1 and is reported.
        if (online && changes) report();
        return online ? timer(2000) : EMPTY;
      }),
      takeUntilDestroyed(),
    )
    .subscribe(() => missingLoads().forEach((load) => store.dispatch(load)));
}
