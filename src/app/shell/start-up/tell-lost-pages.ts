import { ErrorHandler, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationError, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { AlertHelper } from '@app/core/services/alert.helper';

/** Says so when a page cannot be fetched: the tap that wanted it did nothing else. */
export function tellLostPages(): void {
  const errorHandler = inject(ErrorHandler);
  const alertHelper = inject(AlertHelper);
  const translate = inject(TranslateService);
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationError),
      takeUntilDestroyed(),
    )
    .subscribe(({ error }) => {
      // Browsers word it differently, but all speak of the import.
      const isLost = error instanceof TypeError && /import/i.test(error.message);
      if (isLost) void alertHelper.presentToast(translate.instant('network_connection_failure'));
      else errorHandler.handleError(error);
    });
}
