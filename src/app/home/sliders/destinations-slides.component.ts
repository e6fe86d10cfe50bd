import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DestinationSlide } from './destination-slide.model';

/** A row of places to go back to. */
@Component({
  selector: 'destinations-slides',
  imports: [TranslatePipe],
  template: `
    @if (items().length) {
      <h2 class="inset">{{ title() | translate }}</h2>
      @for (slide of items(); track $index) {
        <button type="button" (click)="slideClicked.emit(slide)">
          {{ slide.title }} {{ slide.subtitle }}
        </button>
      }
    }
  `,
})
export class DestinationsSlidesComponent<Item> {
  readonly items = input<readonly DestinationSlide<Item>[]>([]);
  /** A translation key. */
  readonly title = input.required<string>();
  readonly slideClicked = output<DestinationSlide<Item>>();
}
