import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Cruise deals, and the search for others. */
@Component({
  selector: 'cruises-story-blok-render',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './cruises.page.html',
})
export class CruisesStoryBlokRenderComponent {}
