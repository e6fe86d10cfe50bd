import { TestBed } from '@angular/core/testing';
import { setInputs } from '@app/testing/set-inputs';
import { GuestsCountComponent } from './guests-count.component';

it.each([
  ['[2,5,7|1]', '5'],
  [encodeURIComponent('[2|3]'), '5'],
  ['2,%', '3'],
  ['many', '0'],
  ['', '0'],
  [undefined, '0'],
])('counts the guests of "%s"', async (guestsParam, count) => {
  const fixture = TestBed.createComponent(GuestsCountComponent);
  setInputs(fixture, { guestsParam });
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).toBe(count);
});
