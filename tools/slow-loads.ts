// Opens a saved search on a slow phone, and prints how soon its flights stand.
import { openPhone, settle } from './sample-phone.ts';
import { isVisible, median, timeTap } from './time-tap.ts';

const RUNS = 5;

const { page, close } = await openPhone();
await page.goto('/flights/flight-check-loads');
await page.locator('ion-segment-button', { hasText: 'Saved Searches' }).click();
const search = page.getByRole('button', { name: 'JFK - DEN' });

const times: number[] = [];
// The page is loaded once, and each round returns to the saved searches by the Back button.
for (let run = 0; run < RUNS; run++) {
  await search.waitFor();
  await settle(page);
  // The tenth card is the last one expected, so the time covers the whole list and not just its
  // beginning.
  times.push(await timeTap(page, search, isVisible('orvo-check-loads-flights-card:nth-child(10)')));
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  // Cards still in the document would satisfy the next round's condition at once, and its time
  // would be far too short.
  await page.locator('orvo-check-loads-flights-card').first().waitFor({ state: 'detached' });
}
await close();

console.log(`
With the processor slowed four times:
  ${median(times)} from the tap on a saved search until its ten flights stand (limit 500 ms)`);
