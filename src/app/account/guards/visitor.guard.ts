import { inject } from '@angular/core';
import { CanMatchFn, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { FirstPageService } from '@app/account/session/first-page.service';
import { ReopenService } from '@app/core/services/reopen.service';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { GuardDialogues } from './guard-dialogues.service';

/**
 * For the intro and the pages that lead to a login: the browser's "back" brings no member there again, unless the
 * home tab is closed to them. Links open all but the intro for members too.
 */
export const visitorGuard: CanMatchFn = ({ path }) => {
  const router = inject(Router);
  const session = inject(Store).selectSignal(selectCurrentSession)();
  // Nor is it a link where the app itself has reloaded the page, on which somebody has just logged in.
  const isReload = inject(ReopenService).isReopened && !router.navigated;
  const isLink = !!path && !isReload && router.currentNavigation()?.trigger !== 'popstate';
  if (!session || isLink || inject(GuardDialogues).isHomeClosed) return true;
  return router.parseUrl(inject(FirstPageService).of(session));
};
