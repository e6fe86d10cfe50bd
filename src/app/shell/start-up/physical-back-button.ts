import { DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { AppLifecycleService } from '@app/core/phone/app-lifecycle.service';
import { withoutParams } from '@app/core/privacy/without-params';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { isPageCovered } from '@app/core/services/uncover-page';

/** Pages that end a purchase or a change: what lies beneath them is done with. Each needs all of its texts. */
const forbidden = [
  ['/flights/flight-booking-success'],
  ['/flights/ticketing/searches/', 'isModifyProcess=true'],
  ['/flights/ticketing/searches/', 'selections/new;showModifyResults'],
  ['/trips/flights/itinerary', 'fromCheckoutPage=true'],
  ['/trips/flights/itinerary', 'fromModifyPage=true'],
  ['/trips/hotels/itinerary', 'fromCheckout=true'],
  ['/trips/cars/itinerary', 'fromCheckoutPage=true'],
];

function isForbiddenGoBack(url: string): boolean {
  return url === '/tabs' || forbidden.some((texts) => texts.every((text) => url.includes(text)));
}

/** After a link or a reload there is no page before, but the arrow of this one leads somewhere. */
const shownArrow = () =>
  [...document.querySelectorAll('ion-back-button')].find((arrow) => arrow.offsetParent);

/** Answers a phone's own back button, unless an overlay has taken the press. `topUrl` is that of the top page. */
export function physicalBackButtonHandler(topUrl: () => string): void {
  const router = inject(Router);
  const loadingHelper = inject(LoadingHelper);
  const app = inject(AppLifecycleService);
  // Its own handler has the same priority; the last one registered is asked.
  const nav = inject(NavController);
  let isbackButtonPending = false;

  const presses = inject(Platform).backButton.subscribeWithPriority(0, () => {
    // An overlay that does not close by this button keeps the page where it is.
    if (isbackButtonPending || loadingHelper.isLoadingModalOpen() || isPageCovered()) return;
    const url = topUrl();
    const tab = withoutParams(router.url);
    if (url === '/tabs' && tab === '/tabs/home') {
      void app.exit();
    } else if (url === '/tabs' && /^\/tabs\/(profile|trips|invite|watchlist)$/.test(tab)) {
      void router.navigateByUrl('/tabs/home');
    } else if (!isForbiddenGoBack(url)) {
      isbackButtonPending = true;
      setTimeout(async () => {
        isbackButtonPending = false;
        if (!(await nav.pop())) shownArrow()?.click();
      }, 100);
    }
  });
  inject(DestroyRef).onDestroy(() => presses.unsubscribe());
}
