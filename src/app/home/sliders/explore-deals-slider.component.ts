import { Component, effect, inject, linkedSignal, output, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { pictureUrl } from '@app/core/http/picture-url';
import { isOnShownPage } from '@app/core/pages/while-shown';
import { DealRegion } from '@app/core/store/shared/hotel-destinations/deal-region.model';
import { loadHotelDestination } from '@app/core/store/shared/hotel-destinations/hotel-destinations.actions';
import { selectHotelDestinations } from '@app/core/store/shared/shared.selectors';
import { SwiperDirective } from '@app/core/widgets/swiper.directive';
import { PictureButtonComponent } from './picture-button.component';

/** The regions with deals. */
@Component({
  selector: 'orvo-explore-deals-slider',
  imports: [PictureButtonComponent, SwiperDirective, TranslatePipe],
  template: `
    <h2>{{ 'explore_deals' | translate }}</h2>
    <div orvoSwiper [config]="{ slidesPerView: 1.2, spaceBetween: 20 }">
      @for (region of regions(); track region.region) {
        <button orvoPictureButton [picture]="pictureOf(region)" (click)="cardClicked.emit(region)">
          {{ region.region | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: './row.scss',
})
export class ExploreDealsSliderComponent {
  private readonly store = inject(Store);

  readonly cardClicked = output<DealRegion>();

  /** The first ones that were held stay, so that none moves away under a finger. */
  protected readonly regions = linkedSignal<DealRegion[] | null, DealRegion[] | null>({
    source: this.store.selectSignal(selectHotelDestinations),
    computation: (held, before) => before?.value ?? held,
  });

  constructor() {
    const isShown = isOnShownPage();
    effect(() => {
      if (isShown() && !untracked(this.regions)) this.store.dispatch(loadHotelDestination());
    });
  }

  protected pictureOf({ destinations }: DealRegion): string {
    return pictureUrl(destinations[0]?.destination_image);
  }
}
