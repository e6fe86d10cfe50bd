/*
 * Checks the height and colour of the bars for four buckets, 20 apart.
 */
import { TestBed } from '@angular/core/testing';
import { setInputs } from '@app/testing/set-inputs';
import { PriceHistogramComponent } from './price-histogram.component';

it('draws few hotels as a low bar, none as no bar, and the chosen prices in another colour', () => {
  const fixture = TestBed.createComponent(PriceHistogramComponent);
  const prices = [100, 7, 12, 0].map((value, index) => ({ key: index * 20, value }));
  setInputs(fixture, { prices, highest: 80, chosen: { lower: 25, upper: 60 } });
  fixture.detectChanges();
  const bars = [...(fixture.nativeElement as HTMLElement).querySelectorAll('i')];
  expect(bars.map(({ style }) => style.height)).toEqual(['100%', '5%', '12%', '0%']);
  // The bucket at 20 reaches up to 40, past the lower knob at 25, so it is chosen. The one at 60
  // begins where the choice ends.
  expect(bars.map(({ className }) => className)).toEqual(['', 'chosen', 'chosen', '']);
});
