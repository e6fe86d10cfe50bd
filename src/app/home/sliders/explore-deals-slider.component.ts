/*
 * Shows a button with a picture for each region that has come into the store, and emits the region
 * that is tapped. The regions pass from the store through a linked signal, which holds on to the
 * first list that isn't empty. Until there is one, two empty places stand in the row as long as
 * the loading goes on.
 */
import { Component, inject, linkedSignal, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { pictureUrl } from '@app/core/http/picture-url';
import { DealRegion } from '@app/core/store/shared/hotel-destinations/deal-region.model';
import {
  selectHotelDestinations,
  selectHotelDestinationsPending,
} from '@app/core/store/shared/shared.selectors';
import { SwiperComponent } from '@app/core/widgets/swiper.component';
import { PictureButtonComponent } from './picture-button.component';

/** The regions with deals. */
@Component({
  selector: 'orvo-explore-deals-slider',
  imports: [PictureButtonComponent, SwiperComponent, TranslatePipe],
  template: `
    <h2>{{ 'explore_deals' | translate }}</h2>
    <div orvoSwiper [config]="{ slidesPerView: 1.2, spaceBetween: 20 }">
      @for (region of regions(); track region.region) {
        <button orvoPictureButton [picture]="pictureOf(region)" (click)="cardClicked.emit(region)">
          {{ region.region | translate }}
        </button>
      } @empty {
        @if (isPending()) {
          <div class="place"></div>
          <div class="place"></div>
        }
      }
    </div>
  `,
  styleUrl: './row.scss',
  styles: `
    .place {
      height: 160px;
      border-radius: var(--orvo-radius-picture);
      background: var(--orvo-tray);

      @media (min-width: 768px) {
        height: 200px;
      }
    }
  `,
})
export class ExploreDealsSliderComponent {
  private readonly store = inject(Store);

  readonly cardClicked = output<DealRegion>();

  protected readonly isPending = this.store.selectSignal(selectHotelDestinationsPending);

  /** The first ones that were held stay, so that none moves away under a finger. */
  protected readonly regions = linkedSignal<DealRegion[] | null, DealRegion[] | null>({
    source: this.store.selectSignal(selectHotelDestinations),
    // While the value before is null or empty, the newest list is taken. If null, an empty list
    // and three regions arrive in turn, all three get through; a later list of five changes
    // nothing as long as this component lives.
    computation: (held, before) => (before?.value?.length ? before.value : held),
  });

  /**
   * The first destination lends the region its picture. Both the list and its first entry may be
   * absent.
   */
  protected pictureOf({ destinations }: DealRegion): string {
    return pictureUrl(destinations?.[0]?.destination_image);
  }
}
