/*
 * Turns one review into the pieces its template shows, leaving out whatever the guest or the
 * supplier did not give. Each piece is computed from the review input, and the logo also from the
 * features and the device in the store. Nothing is loaded or dispatched here.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatboxOutline, thumbsDownOutline, thumbsUpOutline } from 'ionicons/icons';
import { shownPaddedDay, shownMonth } from '@app/core/dates/day';
import { environment } from '@app/core/settings/environment';
import { selectDevice, selectFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { shownRating } from '@app/hotels/card/shown-rating';
import { GuestReview } from './hotel-review.model';

/** What one guest says. */
@Component({
  selector: 'hotel-review',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './hotel-review.component.html',
  styleUrl: './hotel-review.component.scss',
  host: { role: 'article', tabindex: '0', '[attr.aria-label]': 'title()' },
})
export class HotelReviewComponent {
  private readonly store = inject(Store);
  private readonly featureNames = this.store.selectSignal(selectFeatureFlags);
  private readonly device = this.store.selectSignal(selectDevice);

  readonly review = input.required<GuestReview>();

  /**
   * Also the label of the whole article for screen readers. Empty parts are dropped before
   * joining, so a review with a description but no rating has no stray dash.
   */
  protected readonly title = computed(() => {
    const { rating, rating_description } = this.review();
    return [rating && shownRating(rating), rating_description].filter(Boolean).join(' - ');
  });
  protected readonly guestName = computed(() => {
    const { guest_name } = this.review();
    return guest_name === 'Anonymous' ? '' : guest_name;
  });
  /**
   * An empty or missing date is passed through unformatted and then filtered out together with its
   * label.
   */
  protected readonly dates = computed(() => {
    const { review_date, stay_date } = this.review();
    return [
      { label: _('review_date'), date: review_date && shownPaddedDay(review_date) },
      { label: _('stay_date'), date: stay_date && shownMonth(stay_date) },
    ].filter(({ date }) => date);
  });
  /**
   * The order here is the order of the list. The free text has neither colour nor meaning, as it
   * is neither praise nor complaint.
   */
  protected readonly remarks = computed(() => {
    const { pros, cons, review_text } = this.review();
    return [
      { text: pros, icon: 'thumbs-up-outline', color: 'success', meaning: _('hotel_review.liked') },
      { text: cons, icon: 'thumbs-down-outline', color: 'danger', meaning: _('hotel_review.disliked') },
      { text: review_text, icon: 'chatbox-outline' },
    ].filter(({ text }) => text);
  });
  /** Of whoever collected the review. The code stands in its place where there is none. */
  protected readonly logo = linkedSignal(() => {
    // As a linked signal the address can be overwritten, as for a picture that fails to load. It
    // is worked out again when the review, the features or the device change.
    const { source } = this.review();
    if (!source || !this.featureNames()?.includes('hotel_reviews_v3')) return undefined;
    // Encoding keeps a code within the file name: "A/B" becomes "A%2FB" and opens no folder. In
    // dark mode "EPS" leads to EPS_light.png.
    const file = encodeURIComponent(source) + (this.device().dark_mode ? '_light' : '');
    return `${environment.s3Bucket}/images/orvo-supplier-logos/${file}.png`;
  });

  constructor() {
    addIcons({ chatboxOutline, thumbsDownOutline, thumbsUpOutline });
  }
}
