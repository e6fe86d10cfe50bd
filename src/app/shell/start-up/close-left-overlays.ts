import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { closeOverlays } from '@app/core/services/close-overlays';
import { selectIsMfaModalActive } from '@app/core/store/shared/shared.selectors';

/** A browser's "back" leaves the page: what lies over it goes too, but not the enrolment that a login demands. */
export function closeLeftOverlays(): void {
  const isEnrolling = inject(Store).selectSignal(selectIsMfaModalActive);
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationStart && event.navigationTrigger === 'popstate'),
      takeUntilDestroyed(),
    )
    .subscribe(() => closeOverlays({ modals: !isEnrolling() }));
}
