import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** How far the members of an airline are towards their goal. */
@Component({
  selector: 'gamification-section',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './gamification-section.page.html',
})
export class GamificationSectionComponent {}
