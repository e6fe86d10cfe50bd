/*
 * Waits for navigations that have succeeded and hands the data and parameters of the innermost
 * route to the analytics.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { AnalyticsService } from '@app/core/services/analytics.service';

/** Reports each page that opens, by the title in its route's data. */
export function sendTrackView(): void {
  const router = inject(Router);
  const analyticsService = inject(AnalyticsService);

  router.events
    .pipe(
      filter((event) => event instanceof NavigationEnd),
      takeUntilDestroyed(),
    )
    .subscribe(() => {
      let page = router.routerState.snapshot.root;
      // The root comes first; the page itself is the last child, as in root, tabs, trips.
      while (page.firstChild) page = page.firstChild;
      void analyticsService.logPageView(page.data, page.params);
    });
}
