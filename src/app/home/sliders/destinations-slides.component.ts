/*
 * Shows slides as a row of picture buttons under a translated title, and tells the parent which
 * one was tapped. The parent passes ready slides in; the template hands picture, title and dates
 * on to the buttons. The type parameter runs from the input to the output, so the parent gets its
 * own item back with its type.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dayAndMonth } from '@app/core/dates/day';
import { SwiperComponent } from '@app/core/widgets/swiper.component';
import { DestinationSlide } from './destination-slide.model';
import { PictureButtonComponent } from './picture-button.component';

/** A row of places to go back to. Without any it takes no room. */
@Component({
  selector: 'destinations-slides',
  imports: [PictureButtonComponent, SwiperComponent, TranslatePipe],
  template: `
    @if (items().length) {
      <h2>{{ title() | translate }}</h2>
      <div orvoSwiper [config]="{ slidesPerView: 1.1, spaceBetween: 10 }">
        @for (slide of items(); track $index) {
          <button
            orvoPictureButton
            [picture]="slide.background"
            [subtitle]="formatDates(slide)"
            (click)="slideClicked.emit(slide)"
          >
            {{ slide.title }}
          </button>
        }
      </div>
    }
  `,
  styleUrl: './row.scss',
  styles: `
    button {
      white-space: nowrap;
    }
  `,
})
export class DestinationsSlidesComponent<Item> {
  readonly items = input<readonly DestinationSlide<Item>[]>([]);
  /** A translation key. */
  readonly title = input.required<string>();
  /**
   * Gives the whole slide, so that the parent finds what it stands for in its item.
   */
  readonly slideClicked = output<DestinationSlide<Item>>();

  /**
   * Needs both days: a slide with a checkin but no checkout gets no dates at all, rather than half
   * a range.
   */
  protected formatDates({ checkin, checkout }: DestinationSlide<Item>): string {
    return checkin && checkout ? `${dayAndMonth(checkin)} - ${dayAndMonth(checkout)}` : '';
  }
}
