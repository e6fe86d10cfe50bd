/*
 * Checks which answers pass `needs` and which become a failure, by changing one field at a time of
 * an answer that has everything.
 */
import { of } from 'rxjs';
import { needs } from './needs';

interface Answer {
  total: number;
  price: number | string;
  travelers: { id: number }[];
  member: { name?: string };
}

describe('an answer', () => {
  const whole: Answer = { total: 0, price: '0.5', travelers: [], member: {} };
  const without = (change: object) => ({ ...whole, ...change });

  // An empty `total` passes because `true` only asks that something is there. An empty `price`
  // fails, although `Number('')` would be 0, and "1,200.50" fails because the comma makes it NaN.
  it.each<[unknown, boolean]>([
    [whole, true],
    [without({ total: '' }), true],
    [without({ total: null }), false],
    [without({ total: undefined }), false],
    [without({ price: 12 }), true],
    [without({ price: '' }), false],
    [without({ price: '1,200.50' }), false],
    [without({ travelers: {} }), false],
    [without({ travelers: null }), false],
    [without({ member: [] }), false],
    [without({ member: 'Ana' }), false],
    [{}, false],
    [[], false],
    [null, false],
    ['', false],
  ])('%j has what the app needs: %s', (answer, isWhole) => {
    const taken = vi.fn();
    const failed = vi.fn();
    of(answer as Answer)
      .pipe(needs({ total: true, price: Number, travelers: [], member: {} }))
      .subscribe({ next: taken, error: failed });
    // Either the answer passes untouched or an error comes in its place, never both.
    expect(taken.mock.calls).toEqual(isWhole ? [[answer]] : []);
    expect(failed.mock.calls).toEqual(isWhole ? [] : [[expect.any(Error)]]);
  });
});
