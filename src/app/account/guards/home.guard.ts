import { inject } from '@angular/core';
import { CanMatchFn, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { keepOpenedPage } from './opened-page';

/** Visitors begin at the intro. Behind the home tab other guards wait for what only a session loads. */
export const homeGuard: CanMatchFn = () => {
  if (inject(Store).selectSignal(selectCurrentSession)()) return true;
  const router = inject(Router);
  keepOpenedPage(router);
  return router.parseUrl('/');
};
