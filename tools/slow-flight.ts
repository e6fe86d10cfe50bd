// Opens a flight of a search on a slow phone, and prints how soon its details stand.
import { flightsPage } from '../e2e/flights/steps.ts';
import { openPhone, settle } from './sample-phone.ts';
import { isVisible, median, timeTap } from './time-tap.ts';

const RUNS = 5;

const { page, close } = await openPhone();
await page.goto(flightsPage({ 'JFK DEN': 9 }));

async function open(flight: string): Promise<number> {
  const card = page.getByRole('listitem').getByRole('button', { name: flight });
  await card.scrollIntoViewIfNeeded();
  await settle(page);
  // Two of its parts fill the screen.
  const time = await timeTap(page, card, isVisible('orvo-flight-details section + section'));
  await page.getByRole('button', { name: 'Close' }).click();
  await page.locator('orvo-flight-details').waitFor({ state: 'detached' });
  return time;
}

const times: Record<string, number[]> = { NV905: [], NV921: [] };
for (let run = 0; run < RUNS; run++) {
  for (const flight in times) times[flight].push(await open(flight));
}
await close();

console.log(`
With the processor slowed four times:
  ${median(times['NV905'])} from the tap on a flight until its details stand (limit 300 ms)
  ${median(times['NV921'])} with three stops (limit 300 ms)`);
