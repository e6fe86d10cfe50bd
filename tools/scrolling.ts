// Scrolls through what is long: the hotels and the flights of a search, the page of a hotel and its pictures. Prints what
// that costs the page's main thread: the time that it works itself, on a processor that isn't slowed down.
import type { Locator } from '@playwright/test';
import { flightsPage } from '../e2e/flights/steps.ts';
import { hotelPage, hotelsIn } from '../e2e/hotels/steps.ts';
import { openPhone, settle } from './sample-phone.ts';
import { sum, traceTasks } from './trace-tasks.ts';

const RUNS = 3;
const FRAMES = 300;
const MOST_MS_OF_A_TASK = 12;

/** From its beginning, by so many pixels a frame, until it ends. */
async function scroll(place: Locator, distance: number) {
  await place.evaluate((element) => element.scrollTo(0, 0));
  await place.page().waitForTimeout(1000);
  const { result: frames, tasks } = await traceTasks(place.page(), () =>
    place.evaluate(
      async (element, [distance, most]) => {
        const isWide = element.scrollWidth > element.clientWidth;
        const position = () => (isWide ? element.scrollLeft : element.scrollTop);
        for (let frame = 0, before = -1; ; frame++) {
          if (frame === most || position() === before) return frame;
          before = position();
          element.scrollBy(isWide ? distance : 0, isWide ? 0 : distance);
          await new Promise(requestAnimationFrame);
        }
      },
      [distance, FRAMES],
    ),
  );
  return { frame: sum(tasks) / frames, longest: Math.max(...tasks) };
}

/** `limits` are milliseconds by pixels a frame. */
async function measure(what: string, place: Locator, limits: Record<number, number>): Promise<void> {
  console.log(`\nA frame of ${what} costs the main thread`);
  for (const [distance, limit] of Object.entries(limits)) {
    const runs = [];
    while (runs.length < RUNS) runs.push(await scroll(place, Number(distance)));
    const frame = median(runs.map(({ frame }) => frame)).toFixed(1);
    const longest = median(runs.map(({ longest }) => longest)).toFixed(1);
    console.log(
      `  ${frame} ms when it scrolls by ${distance} px (limit ${limit} ms), its longest task ${longest} ms (limit ${MOST_MS_OF_A_TASK} ms)`,
    );
  }
}

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1];

const { page, close } = await openPhone();

await page.goto(hotelsIn('New York', { perPage: 1000 }));
await page.getByRole('button', { name: 'Filter' }).waitFor();
await settle(page);
await measure('the list of 1,000 hotels', page.getByRole('list'), { 42: 4, 133: 7 });

await page.goto(flightsPage({ 'JFK MIA': 20 }));
await page.getByRole('listitem').nth(299).waitFor();
await settle(page);
const flights = page.locator('flight-results > ion-content').locator('.inner-scroll');
await measure('the list of 300 flights', flights, { 42: 4, 133: 7 });

await page.goto(hotelPage('Hotel High Plains'));
const more = page.getByRole('button', { name: 'Show More Rooms' });
for (let shown = 5; shown < 30; shown += 3) await more.click();
await settle(page);
const content = page.locator('hotel-details > ion-content').locator('.inner-scroll');
await measure('the page of a hotel with 60 pictures and 30 rooms', content, { 42: 4, 133: 7 });

await page.getByRole('button', { name: 'Photos 1 / 60' }).click();
const pictures = page.locator('image-slides .row');
// It would return to the picture where each step began.
await pictures.evaluate((row) => (row.style.scrollSnapType = 'none'));
await settle(page);
await measure('the 60 pictures on the whole screen', pictures, { 42: 4, 133: 7 });

await close();
