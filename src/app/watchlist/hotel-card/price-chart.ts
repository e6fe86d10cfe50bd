import {
  CategoryScale,
  Chart,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
} from 'chart.js';
import { dayAndMonth } from '@app/core/dates/day';
import { WatchedPrice } from '@app/watchlist/store/hotel-watchlist.model';

Chart.register(CategoryScale, LinearScale, LineController, LineElement, PointElement, Tooltip);

/** Draws a line of prices, the latest one larger, in the theme that shows now. The canvas has the letters of the axes. */
export function drawPriceChart(
  canvas: HTMLCanvasElement,
  prices: readonly WatchedPrice[],
  shown: (price: number) => string,
): Chart {
  const style = getComputedStyle(canvas);
  const colour = (name: string) => style.getPropertyValue(`--ion-color-${name}`);
  const font = { family: style.fontFamily, size: parseFloat(style.fontSize), weight: 500 };
  const amounts = prices.map(({ price }) => price);

  return new Chart(canvas, {
    type: 'line',
    data: {
      labels: prices.map(({ created_at }) => dayAndMonth(created_at)),
      datasets: [
        {
          label: 'Hotel Prices',
          data: amounts,
          borderColor: colour('primary'),
          borderWidth: 2.5,
          backgroundColor: colour('primary'),
          pointRadius: amounts.map((_, index) => (index === amounts.length - 1 ? 5 : 2)),
          pointBorderWidth: 0,
          pointHoverRadius: 5,
          pointHitRadius: 10,
        },
      ],
    },
    options: {
      animation: false,
      maintainAspectRatio: false,
      scales: {
        x: {
          border: { display: false },
          grid: { display: false },
          ticks: { align: 'inner', color: style.color, font, maxRotation: 0, maxTicksLimit: 4 },
        },
        y: {
          bounds: 'data',
          border: { display: false },
          grid: { display: false },
          suggestedMin: Math.max(0, Math.min(...amounts) - 50),
          ticks: {
            callback: (amount) => shown(Number(amount)),
            color: style.color,
            crossAlign: 'far',
            font,
          },
          afterBuildTicks: (axis) => {
            axis.ticks = roundAmounts(axis.min, axis.max).map((value) => ({ value }));
          },
        },
      },
      plugins: {
        tooltip: {
          backgroundColor: colour('dark'),
          titleColor: colour('dark-contrast'),
          bodyColor: colour('dark-contrast'),
          displayColors: false,
          callbacks: { label: ({ dataset, parsed }) => `${dataset.label}: ${shown(parsed.y ?? 0)}` },
        },
      },
    },
  });
}

/** Three at most. */
export function roundAmounts(lowest: number, highest: number): number[] {
  const third = (highest - lowest) / 3;
  const unit = 10 ** Math.floor(Math.log10(third));
  const step = unit * ([2, 4, 5].find((factor) => factor * unit > third) ?? 10);
  const first = Math.ceil(lowest / step);
  const count = Math.floor(highest / step) - first + 1;
  return Array.from({ length: count }, (_, index) => (first + index) * step);
}
