/*
 * Offers the fixed gift card amounts and leads to the checkout with the chosen one. It closes
 * itself where gift cards are switched off, and has the checkout's code fetched ahead.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { closeWhereGiftCardsAreOff } from './close-switched-off';
import { GIFT_CARD_AMOUNTS } from './gift-card-amounts';
import { GiftCardPictureComponent } from './gift-card-picture.component';

/** The choice of a gift card's amount. */
@Component({
  selector: 'purchase-virtual-gift-card',
  imports: [GiftCardPictureComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './purchase-virtual-gift-card.page.html',
  styleUrl: './purchase-virtual-gift-card.page.scss',
  host: { class: 'reading-page' },
})
export class PurchaseVirtualGiftCardPageComponent {
  private readonly router = inject(Router);

  protected readonly amounts = GIFT_CARD_AMOUNTS;

  constructor() {
    closeWhereGiftCardsAreOff();
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Virtiual Gift Cards');
    inject(BackgroundService).fetchAhead(() => import('./checkout-virtual-gift-card.page'));
  }

  /**
   * The object becomes a matrix parameter: 150 leads to
   * '/profile/checkout-virtual-gift-card;amount=150'. The checkout finds it among its route
   * parameters, by then as the string '150'.
   */
  protected showAmounts(amount: number): void {
    void this.router.navigate(['/profile/checkout-virtual-gift-card', { amount }]);
  }
}
