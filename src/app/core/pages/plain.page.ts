import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { IonRouterLink } from '@ionic/angular/ion-router-link';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { TabsComponent } from '@app/core/widgets/tabs.component';

/**
 * Stands where a feature's own page will be. Its heading is the title of the route; `picture` in the route's data is
 * one of assets/images/pictures, and `parent` where its arrow leads when it was opened first.
 */
@Component({
  selector: 'orvo-plain',
  imports: [PAGE_PARTS, IonRouterLink, RouterLink, TranslatePipe],
  templateUrl: './plain.page.html',
})
export class PlainPage {
  protected readonly page = inject(ActivatedRoute).snapshot;
  protected readonly inTabs = !!inject(TabsComponent, { optional: true });
}
