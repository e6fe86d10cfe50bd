import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CruisesStoryblokComponent } from '@app/cruises/deals/cruises-storyblok.component';

/** Cruise deals, and the search for others. */
@Component({
  selector: 'cruises-story-blok-render',
  imports: [CruisesStoryblokComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './cruises.page.html',
})
export class CruisesStoryBlokRenderComponent {}
