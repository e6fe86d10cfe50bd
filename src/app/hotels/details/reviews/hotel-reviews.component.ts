/*
 * Lists the reviews of a hotel and asks for the next page when the end of the list comes into
 * sight. The pages themselves are kept by the object passed in, and this dialogue just reads them
 * and calls for more.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, effect, ElementRef, input, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { shownRating } from '@app/hotels/card/shown-rating';
import { HotelReviewComponent } from './hotel-review.component';
import { ReviewPages } from './review-pages';

/** The dialogue with all reviews of a hotel. */
@Component({
  selector: 'hotel-reviews',
  imports: [
    DecimalPipe,
    DialogueHeaderComponent,
    HotelReviewComponent,
    IonSpinner,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './hotel-reviews.component.html',
  styleUrl: './hotel-reviews.component.scss',
})
export class HotelReviewsComponent {
  readonly pages = input.required<ReviewPages>();

  private readonly end = viewChild<ElementRef<HTMLElement>>('end');

  /**
   * The score is taken from the first page and is undefined until that has come.
   */
  protected readonly score = computed(() => {
    const { rating } = this.pages().first() ?? {};
    return rating && shownRating(rating);
  });

  readonly dismiss = dismissal();

  constructor() {
    effect((onCleanup) => {
      const end = this.end()?.nativeElement;
      if (!end) return;
      // Looks again after each page: a short one may leave the end in sight.
      this.pages().reviews();
      // A new observer reports once on what it is given, even if nothing has moved. That is why it
      // is made anew after each page.
      const sight = new IntersectionObserver((entries) => {
        if (entries.some(({ isIntersecting }) => isIntersecting)) void this.pages().loadNext();
      });
      sight.observe(end);
      // Runs before the effect does so again and when the dialogue goes, so no two observers ask
      // for pages.
      onCleanup(() => sight.disconnect());
    });
  }
}
