import { computed, inject, signal } from '@angular/core';
import { OutcomeService } from '@app/core/store/outcome.service';
import { HotelReviewsPage } from './hotel-review.model';
import { HotelReviewsService } from './hotel-reviews.service';

/**
 * The reviews of one hotel, page by page, as far as its page and their dialogue have loaded them. Make it where a
 * component injects.
 */
export class ReviewPages {
  private readonly outcomes = inject(OutcomeService);
  private readonly reviewsService = inject(HotelReviewsService);
  private readonly pages = signal<HotelReviewsPage[]>([]);

  /** The first page also has what counts for all. */
  readonly first = computed(() => this.pages().at(0));
  readonly reviews = computed(() => this.pages().flatMap(({ guest_reviews }) => guest_reviews));
  readonly isComplete = computed(() => this.pages().length >= (this.first()?.pages ?? 1));
  readonly pending = signal(false);
  readonly hasFailed = signal(false);

  constructor(private readonly hotelId: string) {}

  /** The first page that is missing, unless it is under way. */
  async loadNext(): Promise<void> {
    if (this.pending() || this.isComplete()) return;
    this.pending.set(true);
    this.hasFailed.set(false);
    const page = this.pages().length + 1;
    const end = await this.outcomes.ofCall(() => this.reviewsService.get(this.hotelId, page));
    this.pending.set(false);
    if (end?.answer) this.pages.update((pages) => [...pages, end.answer]);
    else this.hasFailed.set(true);
  }
}
