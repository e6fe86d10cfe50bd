import { effect, inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { isPageShown } from '@app/core/pages/while-shown';
import { closeOverlays } from '@app/core/services/close-overlays';
import { RootPageService } from '@app/core/services/root-page.service';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';

/**
 * Closes a page on which gift cards are bought where these are switched off, however late the app hears of it. Call it
 * where the page injects.
 */
export function closeWhereGiftCardsAreOff(): void {
  const nav = inject(NavController);
  const outlet = inject(IonRouterOutlet, { optional: true });
  const rootPage = inject(RootPageService);
  const appConfig = inject(Store).selectSignal(selectAppConfig);
  const isShown = isPageShown();

  effect(() => {
    if (!isShown() || appConfig()?.['virtual_gift_card_enabled'] !== '0') return;
    closeOverlays();
    // By the browser's own way: its "back" would only open this page again.
    if (outlet?.canGoBack()) nav.back();
    else rootPage.open('/profile/credits');
  });
}
