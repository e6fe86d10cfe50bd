import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** The widget in which members of some airlines search for cars and book them. */
@Component({
  selector: 'car-search-external',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './car-search-external.page.html',
})
export class CarSearchExternalComponent {}
