/*
 * Draws the real price chart on a canvas whose 2D context is faked, and follows its life through
 * the registry that Chart.js keeps. The page part is created with three checks, one without a
 * price, and nothing is drawn until `comeNear` is called. Drawing waits for a dynamic import and a
 * further turn, so the tests poll for its results instead of expecting them at once.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Chart } from 'chart.js';
import * as DeviceActions from '@app/core/store/shared/device/device.actions';
import { comeNearOnDemand } from '@app/testing/come-near-on-demand';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelWatchlistChartComponent } from './hotel-watchlist-chart.component';

/** Whatever is asked of it, it does nothing. */
const blindContext = (canvas: HTMLCanvasElement) =>
  new Proxy({ canvas } as Record<string | symbol, unknown>, {
    // What was set on the context reads back, `canvas` included. Other names give a function whose
    // result has a `width`, which the library needs when it measures text.
    get: (held, name) => held[name] ?? (() => ({ width: 0 })),
  });

describe('the chart of a price', () => {
  const comeNear = comeNearOnDemand();

  beforeEach(() => {
    vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(function (
      this: HTMLCanvasElement,
    ) {
      // Chart.js accepts a context only if its `canvas` is the very element it was asked for.
      return blindContext(this) as never;
    });
  });

  afterEach(() => vi.restoreAllMocks());

  async function show() {
    TestBed.configureTestingModule({ providers: provideTestPage() });
    const fixture = TestBed.createComponent(HotelWatchlistChartComponent);
    setInputs(fixture, {
      data: [
        { price: 121, created_at: '2027-05-22T08:00:00Z' },
        { price: null, created_at: '2027-05-23T08:00:00Z' },
        { price: 118, created_at: '2027-05-24T08:00:00Z' },
      ],
      currency: 'USD',
    });
    await fixture.whenStable();
    return fixture;
  }

  it('is drawn when it comes near the screen, and anew in another theme', async () => {
    const fixture = await show();
    const chart = () => Chart.getChart(fixture.nativeElement.querySelector('canvas'));
    const drawn = (before?: Chart) =>
      vi.waitFor(() => {
        expect(chart()).toBeDefined();
        expect(chart()).not.toBe(before);
        return chart();
      });
    expect(chart()).toBeUndefined();

    comeNear();
    const first = await drawn();
    expect(first?.data).toMatchObject({
      labels: ['May 22', 'May 23', 'May 24'],
      datasets: [{ data: [121, null, 118] }],
    });
    // 118 is the lowest amount once the null is left out, and 118 - 50 = 68.
    expect(first?.options.scales?.['y']).toMatchObject({ suggestedMin: 68 });

    TestBed.inject(Store).dispatch(DeviceActions.updateDarkMode({ dark_mode: true }));
    await drawn(first);
    fixture.destroy();
    await vi.waitFor(() => expect(Object.keys(Chart.instances)).toEqual([]));
  });

  it('leaves nothing behind when its card goes before it is drawn', async () => {
    const fixture = await show();
    // An empty registry alone would prove little, as it is empty before the drawing too. The call
    // to `destroy` shows that a chart was made and then removed.
    const destroy = vi.spyOn(Chart.prototype, 'destroy');
    comeNear();
    await fixture.whenStable();
    fixture.destroy();
    await vi.waitFor(() => expect(destroy).toHaveBeenCalledOnce());
    expect(Object.keys(Chart.instances)).toEqual([]);
  });
});
