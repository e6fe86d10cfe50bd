import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** The choice of a gift card's amount. */
@Component({
  selector: 'purchase-virtual-gift-card',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './purchase-virtual-gift-card.page.html',
})
export class PurchaseVirtualGiftCardPageComponent {}
