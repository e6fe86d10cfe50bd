import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Buys a gift card for somebody. */
@Component({
  selector: 'checkout-virtual-gift-card',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './checkout-virtual-gift-card.page.html',
})
export class CheckoutVirtualGiftCardPageComponent {}
