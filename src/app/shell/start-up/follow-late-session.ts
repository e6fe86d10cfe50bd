import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { takeOpenedPage } from '@app/account/guards/opened-page';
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
  const isOnIntro = router.url === '/' && !router.currentNavigation();
  // Once: a start that waits longer in vain would not find it the next time either.
  if (!isLate || !isOnIntro || reopen.isReopened) return;

  // Whom a guard has sent here has not gone on, though its notice lies over the intro.
  const page = takeOpenedPage();
  if (page || !isPageCovered()) reopen.open(page?.toString() ?? '/', { replaceUrl: true });
}
