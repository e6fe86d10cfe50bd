import { Component, computed, input } from '@angular/core';
import { PriceBucket, PriceRange } from './price-filter';

/** How many hotels there are at each price. Decoration: the slider below it says what is chosen. */
@Component({
  selector: 'price-histogram',
  template: `
    @for (bar of bars(); track bar.key) {
      <i [class.chosen]="bar.isChosen" [style.height.%]="bar.height"></i>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 2px;
      align-items: end;
      height: 65px;
    }
    i {
      flex: 1;
      border-radius: 2px 2px 0 0;
      background: var(--orvo-control);
    }
    .chosen {
      background: var(--ion-color-primary);
    }
  `,
  host: { 'aria-hidden': 'true', '[style.padding-inline-start.%]': '(100 * prices()[0].key) / highest()' },
})
export class PriceHistogramComponent {
  readonly prices = input.required<readonly PriceBucket[]>();
  /** Where the slider ends, which begins at 0. */
  readonly highest = input.required<number>();
  /** Its bars stand out. */
  readonly chosen = input.required<PriceRange>();

  protected readonly bars = computed(() => {
    const prices = this.prices();
    const { lower, upper } = this.chosen();
    const most = Math.max(...prices.map(({ value }) => value));
    return prices.map(({ key, value }, index) => ({
      key,
      height: heightOf(value, most),
      isChosen: key < upper && (prices[index + 1]?.key ?? Infinity) > lower,
    }));
  });
}

/** In percent. A few hotels still make a bar, a low one. */
function heightOf(hotels: number, most: number): number {
  const height = Math.round((hotels / (most || 1)) * 100);
  return height > 0 && height < 10 ? 5 : height;
}
