// Opens a booked stay on a slow phone while the API takes its time, and prints how soon its hotel and days stand.
import { openPhone, settle } from './sample-phone.ts';
import { isVisible, median, timeTap } from './time-tap.ts';

const RUNS = 5;

const { page, sandbox, close } = await openPhone();
await page.goto('/trips/hotels');
const stay = page.locator('orvo-trip-card').first();

const times: number[] = [];
for (let run = 0; run < RUNS; run++) {
  await stay.waitFor();
  await settle(page);
  sandbox.nextAnswer('*', { delay: 3000, times: Infinity });
  times.push(await timeTap(page, stay, isVisible('hotel-itinerary .text-on-picture h2')));
  sandbox.answerAsUsual();
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await page.locator('hotel-itinerary').waitFor({ state: 'detached' });
}
await close();

console.log(`
With the processor slowed four times, and every answer three seconds late:
  ${median(times)} from the tap on a stay until its hotel and its days stand (limit 500 ms)`);
