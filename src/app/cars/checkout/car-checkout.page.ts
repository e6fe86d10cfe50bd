import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Books a car. */
@Component({
  selector: 'orvo-car-checkout',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './car-checkout.page.html',
})
export class CarCheckoutComponent {}
