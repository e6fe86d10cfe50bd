import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ReopenService } from '@app/core/services/reopen.service';
import { isPageCovered } from '@app/core/services/uncover-page';
import { stateMirror } from '@app/core/store/persistence/meta-reducers';

/**
 * On a very busy phone the stored session comes later than the start can wait. The app then starts anew with it, unless
 * the visitor has gone on from the intro.
 */
export async function followLateSession(): Promise<void> {
  const router = inject(Router);
  const reopen = inject(ReopenService);

  const isLate = await stateMirror.hasLateSession;
  const hasGoneOn = router.url !== '/' || !!router.currentNavigation() || isPageCovered();
  // Once: a start that waits longer in vain would not find it the next time either.
  if (isLate && !hasGoneOn && !reopen.isReopened) reopen.open('/', { replaceUrl: true });
}
