import { Location } from '@angular/common';
import { ErrorHandler, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationError, Router } from '@angular/router';
import { _, TranslateService } from '@ngx-translate/core';
import { exhaustMap, filter, fromEvent } from 'rxjs';
import { AlertHelper } from '@app/core/services/alert.helper';
import { isLost, NewReleaseService } from '@app/core/services/new-release.service';
import { ReopenService } from '@app/core/services/reopen.service';
import { UNDER_WAY } from '@app/payments/checkout/purchase-under-way';

/**
 * A page or a dialogue could not be fetched: the tap that wanted it did nothing else. Where a release has replaced it,
 * the page opens from there, and the dialogue asks for a reload, which takes what is typed. Otherwise it is the network.
 */
export function tellLostPages(): void {
  const errorHandler = inject(ErrorHandler);
  const alertHelper = inject(AlertHelper);
  const translate = inject(TranslateService);
  const router = inject(Router);
  const location = inject(Location);
  const newRelease = inject(NewReleaseService);
  const reopen = inject(ReopenService);
  const purchase = inject(UNDER_WAY);

  const tell = async () => {
    try {
      await alertHelper.presentToast(translate.instant('network_connection_failure'));
    } catch {
      // Right after the start the code of the toast may be lost as well.
    }
  };
  /** Behind the first page stands nothing: a word that goes by itself would leave nothing but the logo. */
  const offerAnotherTry = async (url: string) => {
    const alert = await alertHelper.tellFailure(translate.instant('network_connection_failure'), {
      buttons: [translate.instant('try_again')],
    });
    await alert.onDidDismiss();
    // Meanwhile a link may have opened another page.
    if (!router.lastSuccessfulNavigation()) reopen.open(url, { replaceUrl: true });
  };
  /** Nobody would hear how a purchase ends that is under way. */
  const canReload = async () => (await newRelease.isThere()) && !purchase();

  const openAnew = async (url: string) => {
    const navigation = router.currentNavigation();
    const pageBefore = router.lastSuccessfulNavigation();
    // The router has taken the address back. Where it was the first, a reload is to open it after all.
    if (!pageBefore) location.replaceState(url);
    // Once: a host may lack files of its newest release, too.
    const isTried = !pageBefore && reopen.isReopened;
    if (isTried || !(await canReload())) return pageBefore ? tell() : offerAnotherTry(url).catch(tell);

    const isElsewhere = router.currentNavigation() || router.lastSuccessfulNavigation() !== pageBefore;
    if (isElsewhere) return;
    const replaceUrl = !pageBefore || navigation?.trigger === 'popstate' || !!navigation?.extras.replaceUrl;
    reopen.open(url, { replaceUrl });
  };

  const askForReload = async () => {
    if (!(await canReload())) return tell();
    const wantsReload = await alertHelper.isSure({
      header: _('new_release.title'),
      message: _('new_release.text'),
      no: _('new_release.not_now'),
      yes: _('new_release.reload'),
    });
    if (wantsReload) reopen.open(router.url, { replaceUrl: true });
  };

  router.events
    .pipe(
      filter((event) => event instanceof NavigationError),
      takeUntilDestroyed(),
    )
    .subscribe(({ error, url }) => {
      if (isLost(error)) void openAnew(url);
      else errorHandler.handleError(error);
    });
  fromEvent<PromiseRejectionEvent>(window, 'unhandledrejection')
    .pipe(
      filter(({ reason }) => isLost(reason)),
      // The code of the alert may be gone as well.
      exhaustMap(() => askForReload().catch(tell)),
      takeUntilDestroyed(),
    )
    .subscribe();
}
