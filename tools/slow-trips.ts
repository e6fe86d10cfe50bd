// Opens booked trips on a slow phone while the API takes its time, and prints how soon what matters of each stands.
import { openPhone, settle } from './sample-phone.ts';
import { isVisible, median, timeTap } from './time-tap.ts';

const RUNS = 5;

/**
 * Each holds the words for the result, the list to open, and a selector that must become visible
 * after the tap and be gone before the next run.
 */
const trips = [
  ['a stay until its hotel and its days stand', '/trips/hotels', 'hotel-itinerary .text-on-picture h2'],
  ['a flight until its day and its code stand', '/trips/flights/ticketing', 'confirmation-code'],
  ['a car until its place and its times stand', '/trips/cars', 'car-itinerary trip-times'],
];

const { page, sandbox, close } = await openPhone();
const results: string[] = [];
for (const [name, list, place] of trips) {
  await page.goto(list);
  const trip = page.locator('orvo-trip-card').first();
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    await trip.waitFor();
    await settle(page);
    // Set only once the list has settled, and lifted before going back, so that just the opened
    // trip waits for late answers.
    sandbox.nextAnswer('*', { delay: 3000, times: Infinity });
    times.push(await timeTap(page, trip, isVisible(place)));
    sandbox.answerAsUsual();
    await page.getByRole('button', { name: 'Back', exact: true }).last().click();
    // A trip still in the document could match the selector at once and make the next run look too
    // fast.
    await page.locator(place).first().waitFor({ state: 'detached' });
  }
  results.push(`  ${median(times)} from the tap on ${name}`);
}
await close();

console.log(`
With the processor slowed four times, and every answer three seconds late (limit 500 ms):
${results.join('\n')}`);
