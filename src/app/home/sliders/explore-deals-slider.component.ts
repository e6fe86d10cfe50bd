import { Component, inject, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { DealRegion } from '@app/core/store/shared/hotel-destinations/deal-region.model';
import { selectHotelDestinations } from '@app/core/store/shared/shared.selectors';

/** The regions with deals. */
@Component({
  selector: 'orvo-explore-deals-slider',
  imports: [TranslatePipe],
  template: `
    <h2 class="inset">{{ 'explore_deals' | translate }}</h2>
    @for (region of regions(); track region.region) {
      <button type="button" (click)="cardClicked.emit(region)">{{ region.region | translate }}</button>
    }
  `,
})
export class ExploreDealsSliderComponent {
  readonly cardClicked = output<DealRegion>();

  protected readonly regions = inject(Store).selectSignal(selectHotelDestinations);
}
