import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SwiperDirective } from '@app/core/widgets/swiper.directive';
import { DestinationSlide } from './destination-slide.model';
import { PictureButtonComponent } from './picture-button.component';

/** A row of places to go back to. Without any it takes no room. */
@Component({
  selector: 'destinations-slides',
  imports: [PictureButtonComponent, SwiperDirective, TranslatePipe],
  template: `
    @if (items().length) {
      <h2>{{ title() | translate }}</h2>
      <div orvoSwiper [config]="{ slidesPerView: 1.1, spaceBetween: 10 }">
        @for (slide of items(); track $index) {
          <button
            orvoPictureButton
            [picture]="slide.background"
            [subtitle]="slide.subtitle"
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
  readonly slideClicked = output<DestinationSlide<Item>>();
}
