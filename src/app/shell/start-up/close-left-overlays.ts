import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { closeOverlays } from '@app/core/services/close-overlays';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';

/** A browser's "back" leaves the page: what lies over it goes too. Some modals log a member out who closes them. */
export function closeLeftOverlays(): void {
  const session = inject(Store).selectSignal(selectCurrentSession);
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationStart && event.navigationTrigger === 'popstate'),
      takeUntilDestroyed(),
    )
    .subscribe(() => closeOverlays({ modals: !session() }));
}
