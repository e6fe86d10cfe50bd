/*
 * Draws a list of checked prices on a given canvas with Chart.js and hands back the chart, which
 * the caller must destroy before the canvas can carry another. Colours and font are read from the
 * canvas's computed style once, at the time of drawing. The library works out the range and size
 * of each axis; then `roundAmounts` and `placesOfDates` replace its ticks with a few that fit.
 */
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

// Chart.js draws only with registered parts, so another kind of chart, scale or plugin has to be
// added here first.
Chart.register(CategoryScale, LinearScale, LineController, LineElement, PointElement, Tooltip);

/** A line of prices in the theme that shows now, the latest one larger. Its texts look as the canvas's own would. */
export function drawPriceChart(
  canvas: HTMLCanvasElement,
  prices: readonly WatchedPrice[],
  shown: (price: number) => string,
): Chart {
  const style = getComputedStyle(canvas);
  const colour = (name: string) => style.getPropertyValue(`--ion-color-${name}`);
  const [line, ground, text] = ['primary', 'dark', 'dark-contrast'].map(colour);
  const font = { family: style.fontFamily, size: parseFloat(style.fontSize), weight: 500 };
  const axis = { border: { display: false }, grid: { display: false } };
  const amounts = prices.map(({ price }) => price);
  // Nulls stay in `amounts` to keep each price above its date, but here one would count as 0. At
  // least one real amount is needed: without any the minimum is Infinity.
  const lowest = Math.min(...amounts.filter((amount) => amount !== null));
  /** Then it stands in the middle. */
  const isAlone = amounts.length === 1;

  return new Chart(canvas, {
    type: 'line',
    data: {
      labels: prices.map(({ created_at }) => dayAndMonth(created_at)),
      datasets: [
        {
          label: 'Hotel Prices',
          data: amounts,
          borderColor: line,
          borderWidth: 2.5,
          backgroundColor: line,
          pointRadius: amounts.map((_, index) => (index === amounts.length - 1 ? 5 : 2)),
          pointBorderWidth: 0,
          pointHoverRadius: 5,
          pointHoverBackgroundColor: line,
          pointHoverBorderWidth: 0,
          pointHitRadius: 10,
        },
      ],
    },
    options: {
      animation: false,
      maintainAspectRatio: false,
      scales: {
        x: {
          ...axis,
          offset: isAlone,
          ticks: {
            align: isAlone ? 'center' : 'inner',
            autoSkip: false,
            color: style.color,
            font,
            maxRotation: 0,
          },
          afterBuildTicks: (scale) => {
            // A date is given 4.5 times the font size: 300 pixels at size 11 have room for 6,
            // which are then cut to four.
            const room = Math.floor(scale.width / (4.5 * font.size));
            scale.ticks = placesOfDates(prices.length, room).map((value) => ({ value }));
          },
        },
        y: {
          bounds: 'data',
          ...axis,
          suggestedMin: Math.max(0, lowest - 50),
          ticks: {
            callback: (amount) => shown(Number(amount)),
            color: style.color,
            crossAlign: 'far',
            font,
          },
          // Prices from 118 to 121 give a scale from 68 to 121, and so the amounts 80, 100 and
          // 120.
          afterBuildTicks: (scale) => {
            scale.ticks = roundAmounts(scale.min, scale.max).map((value) => ({ value }));
          },
        },
      },
      plugins: {
        tooltip: {
          backgroundColor: ground,
          titleColor: text,
          titleFont: font,
          bodyColor: text,
          bodyFont: font,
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
  // The step is the first round number above a third of the range, so no four multiples fit. From
  // 68 to 169 a third is 33.7, the unit 10 and the step 40: 80, 120, 160. A range of no height
  // gives an empty list.
  const step = unit * ([2, 4, 5].find((factor) => factor * unit > third) ?? 10);
  const first = Math.ceil(lowest / step);
  const count = Math.floor(highest / step) - first + 1;
  return Array.from({ length: count }, (_, index) => (first + index) * step);
}

/** Four at most, evenly along the line up to its end. The library would let them overlap in large type. */
export function placesOfDates(points: number, room: number): number[] {
  const count = Math.max(1, Math.min(4, points, room));
  const step = (points - 1) / (count - 1 || 1);
  // Counted back from the end, so the latest point keeps its date: 12 points at four places have a
  // step of 3.67 and give 0, 4, 7, 11.
  return Array.from({ length: count }, (_, index) => points - 1 - Math.round((count - 1 - index) * step));
}
