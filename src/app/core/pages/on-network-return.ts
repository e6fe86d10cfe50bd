import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, startWith, switchMap, timer } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';

/**
 * For what has not come: `onNetworkReturn(() => this.request.retry())`. Also while the page only comes, or lies under
 * another. Call it where the page injects.
 */
export function onNetworkReturn(askAgain: () => void): void {
  inject(NetworkStatusService)
    .changes$.pipe(
      filter(Boolean),
      // Twice: what was under way on the old network may fail only now, and the first requests of a new one often do.
      switchMap(() => timer(3000).pipe(startWith(0))),
      takeUntilDestroyed(),
    )
    .subscribe(askAgain);
}
