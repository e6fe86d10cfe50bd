import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** The cars of all companies that a search finds. */
@Component({
  selector: 'orvo-car-results',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './car-results.page.html',
})
export class CarResultsComponent {}
