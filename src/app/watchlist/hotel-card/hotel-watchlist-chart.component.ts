import { Component, computed, effect, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { nextTurn } from '@app/core/background/next-turn';
import { plainMoney } from '@app/core/i18n/money';
import { hasComeNear } from '@app/core/pages/has-come-near';
import { selectDevice } from '@app/core/store/shared/shared.selectors';
import { WatchedPrice } from '@app/watchlist/store/hotel-watchlist.model';

/** How a price went, as a line. Its library comes with the first one near the screen; without it there are words. */
@Component({
  selector: 'hotel-watchlist-chart',
  imports: [TranslatePipe],
  template: `
    @let summary = 'watchlist.price_summary' | translate: { latest: latest(), lowest: lowest() };
    @if (isOutOfReach()) {
      <p class="type-small text-2">{{ summary }}</p>
    } @else {
      <div>
        @if (amounts().length) {
          <canvas #canvas role="img" [attr.aria-label]="summary"></canvas>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    div {
      position: relative;
      height: 8.25rem;
      // A new chart measures itself, not the whole list.
      contain: strict;
    }

    canvas {
      color: var(--orvo-text-3);
      font: var(--orvo-type-micro);
      font-weight: 500;
    }
  `,
})
export class HotelWatchlistChartComponent {
  readonly data = input.required<WatchedPrice[]>();
  readonly currency = input<string>();

  private readonly device = inject(Store).selectSignal(selectDevice);
  private readonly isDark = computed(() => this.device().dark_mode);
  private readonly isNear = hasComeNear();
  private readonly canvas = viewChild<ElementRef<HTMLCanvasElement>>('canvas');
  protected readonly isOutOfReach = signal(false);

  /** Not each check has found a price. */
  protected readonly amounts = computed(() => this.data().flatMap(({ price }) => price ?? []));
  protected readonly latest = computed(() => this.shown(this.amounts().at(-1)));
  protected readonly lowest = computed(() => this.shown(Math.min(...this.amounts())));

  constructor() {
    effect((onCleanup) => {
      const canvas = this.canvas()?.nativeElement;
      if (!canvas || !this.isNear()) return;
      // It keeps the colours in which it was drawn.
      this.isDark();
      const drawing = this.draw(canvas);
      onCleanup(() => void drawing.then((chart) => chart?.destroy()));
    });
  }

  private async draw(canvas: HTMLCanvasElement) {
    try {
      const { drawPriceChart } = await import('./price-chart');
      // It takes half a frame to draw. Several in one would be felt while the list scrolls.
      await nextTurn();
      return drawPriceChart(canvas, this.data(), (price) => this.shown(price));
    } catch {
      this.isOutOfReach.set(true);
      return undefined;
    }
  }

  private shown(price?: number): string {
    return plainMoney(price, this.currency(), 0);
  }
}
