import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** The gift card that has been bought. */
@Component({
  selector: 'orvo-virtual-gift-card-confirmation',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './virtual-gift-card-confirmation.page.html',
})
export class VirtualGiftCardConfirmationPageComponent {}
