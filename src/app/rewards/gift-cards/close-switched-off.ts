import { effect, inject } from '@angular/core';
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
  const rootPage = inject(RootPageService);
  const appConfig = inject(Store).selectSignal(selectAppConfig);
  const isShown = isPageShown();

  effect(async () => {
    if (!isShown() || appConfig()?.['virtual_gift_card_enabled'] !== '0') return;
    closeOverlays();
    if (!(await nav.pop())) rootPage.open('/profile/credits');
  });
}
