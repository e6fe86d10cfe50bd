import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Where and when a member needs a car. */
@Component({
  selector: 'car-search-internal',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './car-search-internal.page.html',
})
export class CarSearchInternalComponent {}
