import { DecimalPipe, PercentPipe } from '@angular/common';
import { Component, computed, ElementRef, inject, input, linkedSignal, output, signal } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { pictureUrl } from '@app/core/http/picture-url';
import { money } from '@app/core/i18n/money';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { RatingComponent } from '@app/core/widgets/rating.component';
import { currencyOf, HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { selectHotelWatchlist } from '@app/watchlist/store/watchlist.selectors';
import { AffirmPaymentOptionsComponent } from './affirm-payment-options.component';
import { GuestReviewsBadgeComponent } from './guest-reviews-badge.component';
import { HotelPricingComponent } from './hotel-pricing.component';
import { HotelHelper } from './hotel.helper';
import { Hotel, isAllInclusive } from './hotel.model';
import { shownAmount } from './shown-amount';
import { AddWatcherEvent, RemoveWatcherEvent, WatchlistButtonComponent } from './watchlist-button.component';

const MOST_PICTURES = 3;

/**
 * One hotel of a list. Cards of one list are equally high, whatever their hotels lack. Long lists draw many while they
 * scroll: so it is plain markup, and no part of it listens to the store.
 */
@Component({
  selector: 'orvo-hotel-card',
  imports: [
    AffirmPaymentOptionsComponent,
    DecimalPipe,
    GuestReviewsBadgeComponent,
    HotelPricingComponent,
    IonSkeletonText,
    PercentPipe,
    PictureDirective,
    RatingComponent,
    TranslatePipe,
    WatchlistButtonComponent,
  ],
  templateUrl: './hotel-card.component.html',
  styleUrl: './hotel-card.component.scss',
  host: { '[class.compact]': 'isMinimalInformation()', '(click)': 'onHotelSelected()' },
})
export class HotelCardComponent {
  private readonly hotelHelper = inject(HotelHelper);
  readonly element: HTMLElement = inject(ElementRef).nativeElement;

  readonly hotel = input.required<Hotel>();
  readonly meta = input<HotelsMeta | null>();
  readonly showWatchlist = input(false);
  /** Of the search: see `parseGuestsParam`. */
  readonly guests = input('');
  readonly isFromStreaming = input(false);
  readonly streamingEnd = input(false);
  readonly applyCredits = input(false);
  readonly isMinimalInformation = input(false);
  readonly isRateComparison = input(true);
  /** One still picture in place of a row. */
  readonly useSingleImage = input(false);
  /** The list has all-inclusive hotels, and tells which. */
  readonly someAllInclusive = input(false);
  /** The list moves: a card that comes into it has only its first picture, until the list rests. */
  readonly isMoving = input(false);
  /** The host allows the message about paying over time. */
  readonly affirmEnabled = input(false);

  readonly hotelSelected = output<Hotel>();
  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();

  protected readonly hotelWatchlist = inject(Store).selectSignal(selectHotelWatchlist);

  protected readonly images = computed(() => {
    const { images, image } = this.hotel();
    const addresses = images?.length ? images : [image];
    return addresses.slice(0, this.useSingleImage() ? 1 : MOST_PICTURES).map(pictureUrl);
  });
  private readonly hasRested = linkedSignal<boolean, boolean>({
    source: this.isMoving,
    computation: (isMoving, before) => before?.value || !isMoving,
  });
  protected readonly drawnImages = computed(() => this.images().slice(0, this.hasRested() ? undefined : 1));
  protected readonly shownImage = signal(0);

  protected readonly isAllInclusive = computed(() => isAllInclusive(this.hotel()));
  protected readonly isBestSeller = computed(() => (this.hotel().feature?.best_seller_rank ?? 0) > 0);
  protected readonly isPayLaterRate = computed(() => this.hotelHelper.isPayLater(this.hotel()));
  protected readonly promotion = computed(() => this.hotelHelper.getHotelPromo(this.hotel()));
  protected readonly isAllinformationLoaded = computed(() => !this.isFromStreaming() || this.streamingEnd());

  /** Few looks and bookings say nothing. The API counts both in its own way. */
  protected readonly viewingCount = computed(() => {
    const { viewing_count = 0 } = this.hotel().feature ?? {};
    return viewing_count > 100 ? viewing_count / 4 : 0;
  });
  protected readonly bookingCount = computed(() => {
    const { booking_count = 0 } = this.hotel().feature ?? {};
    return this.viewingCount() && booking_count > 1 ? booking_count * 4 : 0;
  });

  protected readonly percentOff = computed(() => this.hotelHelper.savings(this.hotel(), this.applyCredits()));
  protected readonly retailRate = computed(() => {
    const rate = this.hotelHelper.retailRate(this.hotel());
    return rate && this.price(rate);
  });
  protected readonly rate = computed(() => {
    const { display_rate, display_rate_with_credits } = this.hotel();
    return this.price(shownAmount(this.applyCredits(), display_rate, display_rate_with_credits));
  });
  protected readonly total = computed(() => {
    const { total, total_with_credits } = this.hotel();
    return shownAmount(this.applyCredits(), total, total_with_credits);
  });

  /** A tap that opens something else does not open the hotel too. */
  protected affirmSelected = false;
  protected priceSelected = false;

  protected onHotelSelected(): void {
    if (!this.affirmSelected && !this.priceSelected) this.hotelSelected.emit(this.hotel());
    this.affirmSelected = this.priceSelected = false;
  }

  protected onSwipe({ scrollLeft, clientWidth }: HTMLElement): void {
    this.shownImage.set(Math.round(scrollLeft / clientWidth));
  }

  private price(amount: number): string {
    return money(amount, currencyOf(this.meta()));
  }
}
