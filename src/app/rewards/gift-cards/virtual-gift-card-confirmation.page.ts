/*
 * Shows a finished gift card purchase from the route's parameters alone, without asking the store
 * or the server for the order. The checkout builds these parameters in confirmationOf.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { RootPageService } from '@app/core/services/root-page.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CardNoticeComponent } from '@app/payments/stored-cards/card-notice.component';
import { GiftCardPictureComponent } from './gift-card-picture.component';

/** The gift card that has been bought. All that it shows comes with the address. */
@Component({
  selector: 'orvo-virtual-gift-card-confirmation',
  imports: [CardNoticeComponent, GiftCardPictureComponent, PAGE_PARTS, RouterLink, TranslatePipe],
  templateUrl: './virtual-gift-card-confirmation.page.html',
  styleUrl: './virtual-gift-card-confirmation.page.scss',
})
export class VirtualGiftCardConfirmationPageComponent {
  protected readonly rootPage = inject(RootPageService);
  /**
   * A snapshot is read once, so the page keeps the purchase it was opened with.
   */
  protected readonly bought = inject(ActivatedRoute).snapshot.params;
  /**
   * Leaves at most four characters whatever the address holds: '1881' stays as it is, and a
   * missing parameter gives '' rather than the text 'undefined'.
   */
  protected readonly cardEnding = String(this.bought['cardEnding'] ?? '').slice(-4);

  constructor() {
    addIcons({ checkmarkCircle });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Virtual Gift Cards Confirmation');
  }
}
