/*
 * Turns a rating, a summary of reviews and a list of named categories into the texts of a badge.
 * The summary gives the key of a category and the list gives its words, so a description needs
 * both. The flags of `config` can then hold back the description or the count.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReviewCategory } from '@app/hotels/results/hotel-results.model';
import { ReviewsSummary } from './hotel.model';
import { shownRating } from './shown-rating';

export interface ReviewsBadgeConfig {
  /** For whoever shows the badge: it cannot hide itself. */
  showRating: boolean;
  showRatingDescription: boolean;
  showReviewCount: boolean;
}

const GOOD = 7;

/** What guests think of a hotel: "8.6/10 Excellent (1,234 Reviews)". */
@Component({
  selector: 'guest-reviews-badge',
  imports: [DecimalPipe, TranslatePipe],
  templateUrl: './guest-reviews-badge.component.html',
  styleUrl: './guest-reviews-badge.component.scss',
})
export class GuestReviewsBadgeComponent {
  /** Of 10. */
  readonly rating = input.required<number>();
  readonly reviewsSummary = input<ReviewsSummary>();
  readonly reviewsRatingCategories = input<ReviewCategory[]>();
  /** In a speech bubble. */
  readonly oldDesign = input(true);
  /**
   * A given `config` replaces this one whole, so a host that changes one flag sets all three.
   */
  readonly config = input<ReviewsBadgeConfig>({
    showRating: true,
    showRatingDescription: true,
    showReviewCount: true,
  });

  protected readonly shownRating = computed(() => shownRating(this.rating()));
  /**
   * The raw rating is compared, not the shown one: 6.96 gets no description, 7 does.
   */
  protected readonly showRatingDescription = computed(
    () => this.config().showRatingDescription && this.rating() >= GOOD,
  );
  protected readonly ratingDescription = computed(() => {
    const category = this.reviewsSummary()?.overallCategory;
    // No summary, no list or no matching name all end in an empty text.
    return this.reviewsRatingCategories()?.find(({ name }) => name === category)?.description ?? '';
  });
  protected readonly reviewCount = computed(() =>
    this.config().showReviewCount ? this.reviewsSummary()?.count : 0,
  );
}
