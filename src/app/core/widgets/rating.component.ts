/*
 * Shows a number of stars as a translated, optionally coloured text, and nothing where the value
 * is absent or not above 0.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'rating',
  imports: [TranslatePipe],
  template: `
    @if ((value() ?? 0) > 0) {
      <span [style.color]="customColor()">{{ 'star_hotel' | translate: { count: wholeStars() } }}</span>
    }
  `,
})
export class RatingComponent {
  readonly value = input<number | null>();
  readonly customColor = input('');

  /**
   * Cuts and never rounds up: 3.9 counts as 3.
   */
  protected readonly wholeStars = computed(() => Math.trunc(this.value() ?? 0));
}
