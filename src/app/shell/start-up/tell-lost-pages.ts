import { Location } from '@angular/common';
import { ErrorHandler, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationError, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter, fromEvent } from 'rxjs';
import { AlertHelper } from '@app/core/services/alert.helper';

/** Part of the app could not be fetched. Browsers word it differently, but all speak of the import. */
const isLost = (error: unknown) => error instanceof TypeError && /import/i.test(error.message);

/** Says so when a page or a dialogue cannot be fetched: the tap that wanted it did nothing else. */
export function tellLostPages(): void {
  const errorHandler = inject(ErrorHandler);
  const alertHelper = inject(AlertHelper);
  const translate = inject(TranslateService);
  const router = inject(Router);
  const location = inject(Location);
  const tell = () => void alertHelper.presentToast(translate.instant('network_connection_failure'));

  router.events
    .pipe(
      filter((event) => event instanceof NavigationError),
      takeUntilDestroyed(),
    )
    .subscribe(({ error, url }) => {
      if (!isLost(error)) return errorHandler.handleError(error);
      tell();
      // The router has taken the address back. Where it was the first, a reload is to open it after all.
      if (!router.navigated) location.replaceState(url);
    });
  fromEvent<PromiseRejectionEvent>(window, 'unhandledrejection')
    .pipe(
      filter(({ reason }) => isLost(reason)),
      takeUntilDestroyed(),
    )
    .subscribe(tell);
}
