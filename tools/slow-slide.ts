// Slides to book on a slow phone, though not to the end, and prints whether the slide stays under the finger.
import { hotelPage } from '../e2e/hotels/steps.ts';
import { drag } from '../e2e/steps.ts';
import { openPhone, settle } from './sample-phone.ts';
import { traceTasks } from './trace-tasks.ts';

const RUNS = 5;

const { page, close } = await openPhone();
await page.goto(hotelPage('Hotel Ribeira Nova'));
await page.getByRole('button', { name: 'Continue to Checkout' }).first().click();
const slide = page.getByRole('slider');
await slide.waitFor();
await settle(page);

const phone = await page.context().newCDPSession(page);
await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
/**
 * The array lives in the page and fills while the drags run, so it is read only once, after the
 * last of them and before the phone closes.
 */
const gaps = await slide.evaluateHandle((element: HTMLElement) => {
  const bar = element.querySelector('.bar')!;
  const gaps: number[] = [];
  // Measures in the next frame callback, when the handlers of this move have run and could shift
  // the bar.
  element.addEventListener('pointermove', ({ clientX }) =>
    requestAnimationFrame(() => gaps.push(Math.round(clientX - bar.getBoundingClientRect().x))),
  );
  return gaps;
});
const { x, y, width } = (await slide.boundingBox())!;
const longest: number[] = [];
// Each run adds one number, its longest task, so the loop ends after five drags.
while (longest.length < RUNS) {
  const { tasks } = await traceTasks(page, () =>
    drag(page, { x: x + 40, y: y + 20 }, { x: x + width * 0.75, y: y + 20 }),
  );
  longest.push(Math.max(...tasks));
}
const frames = await gaps.jsonValue();
await close();

/**
 * The first gap is the yardstick, as the finger need not hold the bar by its edge: gaps of 40, 40,
 * 38 and 40 count as 3 of 4.
 */
const followed = frames.filter((gap) => gap === frames[0]);
console.log(`
With the processor slowed four times:
  in ${followed.length} of ${frames.length} frames the slide that books is where the finger is
  ${longest.sort((a, b) => a - b)[RUNS >> 1].toFixed(0)} ms is the longest that one of them takes the page's main thread (limit 16 ms)`);
