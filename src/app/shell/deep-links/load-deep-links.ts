import { inject, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { concatMap } from 'rxjs';
import { OpenedLinksService } from '@app/core/phone/opened-links.service';
import { firstPage } from './first-page';

/** Goes where the links lead with which the phone opens the app. One that leads nowhere changes nothing. */
export function loadDeepLinks(): void {
  const router = inject(Router);
  const injector = inject(Injector);

  const open = async (link: string) => {
    await firstPage(router);
    const { LinkOpener } = await import('./link-opener');
    await injector.get(LinkOpener).open(link);
  };
  inject(OpenedLinksService)
    .links$.pipe(
      concatMap((link) => open(link).catch(() => undefined)),
      takeUntilDestroyed(),
    )
    .subscribe();
}
