import {
  afterRenderEffect,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { plainMoney } from '@app/core/i18n/money';
import { hasComeNear } from '@app/core/pages/has-come-near';
import { selectDevice } from '@app/core/store/shared/shared.selectors';
import { WatchedPrice } from '@app/watchlist/store/hotel-watchlist.model';
import type { drawPriceChart } from './price-chart';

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
        @if (data().length) {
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
      height: 132px;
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
  private readonly draw = signal<typeof drawPriceChart | undefined>(undefined);
  protected readonly isOutOfReach = signal(false);

  protected readonly latest = computed(() => this.shown(this.data().at(-1)?.price));
  protected readonly lowest = computed(() => this.shown(Math.min(...this.data().map(({ price }) => price))));

  constructor() {
    effect(() => {
      if (!this.isNear() || !this.canvas()) return;
      import('./price-chart').then(
        ({ drawPriceChart }) => this.draw.set(drawPriceChart),
        () => this.isOutOfReach.set(true),
      );
    });
    afterRenderEffect((onCleanup) => {
      const [canvas, draw] = [this.canvas(), this.draw()];
      if (!canvas || !draw) return;
      // It keeps the colours in which it was drawn.
      this.isDark();
      const chart = draw(canvas.nativeElement, this.data(), (price) => this.shown(price));
      onCleanup(() => chart.destroy());
    });
  }

  private shown(price?: number): string {
    return plainMoney(price, this.currency(), 0);
  }
}
