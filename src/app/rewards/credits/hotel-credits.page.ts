import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** What credits the member has, until when, and how far the next level is. */
@Component({
  selector: 'hotel-credits-page',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './hotel-credits.page.html',
})
export class HotelCreditsPageComponent {}
