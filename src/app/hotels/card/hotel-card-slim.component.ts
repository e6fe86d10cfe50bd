/*
 * Prepares one hotel for a low card: its picture, its discount, its currency and whether it is
 * all-inclusive. These are computed from the inputs, so they follow when results or credits arrive
 * late. The watchlist is the one thing that the card reads from the store itself. Choosing the
 * hotel and changing its watchers are outputs, left to the host to act on.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { locationOutline } from 'ionicons/icons';
import { pictureUrl } from '@app/core/http/picture-url';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { RatingComponent } from '@app/core/widgets/rating.component';
import { currencyOf, HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { selectHotelWatchlist } from '@app/watchlist/store/watchlist.selectors';
import { HotelPricingSlimComponent } from './hotel-pricing-slim.component';
import { HotelHelper } from './hotel.helper';
import { Hotel, isAllInclusive } from './hotel.model';
import { AddWatcherEvent, RemoveWatcherEvent, WatchlistButtonComponent } from './watchlist-button.component';

/** The low, wide card that floats on a map. */
@Component({
  selector: 'orvo-hotel-card-slim',
  imports: [
    DecimalPipe,
    HotelPricingSlimComponent,
    IonIcon,
    PictureDirective,
    RatingComponent,
    TranslatePipe,
    WatchlistButtonComponent,
  ],
  templateUrl: './hotel-card-slim.component.html',
  styleUrl: './hotel-card-slim.component.scss',
})
export class HotelCardSlimComponent {
  readonly hotel = input.required<Hotel>();
  readonly meta = input<HotelsMeta | null>();
  readonly showWatchlist = input(false);
  readonly guests = input('');
  /**
   * The host must set this once its results are complete, even if they were never streamed: until
   * then a skeleton stands in place of the rate.
   */
  readonly streamingEnd = input(false);
  readonly applyCredits = input(false);

  readonly hotelSelected = output<Hotel>();
  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();

  private readonly hotelHelper = inject(HotelHelper);
  /**
   * A signal of the store, so the card follows changes to the watchlist made elsewhere.
   */
  protected readonly watchlist = inject(Store).selectSignal(selectHotelWatchlist);

  protected readonly picture = computed(() => {
    const { images, image } = this.hotel();
    // A missing or empty list falls back to the single `image`.
    return pictureUrl(images?.[0] ?? image);
  });
  protected readonly isAllInclusive = computed(() => isAllInclusive(this.hotel()));
  /**
   * Reads both inputs, so switching credits on or off changes the discount without a new hotel.
   */
  protected readonly percentOff = computed(() => this.hotelHelper.savings(this.hotel(), this.applyCredits()));
  protected readonly currency = computed(() => currencyOf(this.meta()));

  constructor() {
    // `ion-icon` finds an icon by its name only if it has been registered.
    addIcons({ locationOutline });
  }
}
