import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

@Component({
  selector: 'eligible-travelers',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './eligible-travelers.page.html',
})
export class EligibleTravelersPageComponent {}
