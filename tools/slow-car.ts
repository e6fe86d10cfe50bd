// Opens a rental car on a slow phone while every answer takes three seconds, and prints how soon the car stands.
import { day } from '../sandbox/core/days.ts';
import { openPhone, settle } from './sample-phone.ts';
import { isVisible, median, timeTap } from './time-tap.ts';

const RUNS = 5;

const { page, sandbox, close } = await openPhone();
const times: number[] = [];
for (let run = 0; run < RUNS; run++) {
  await page.goto(
    '/cars/search;age=25;country=US;pickupLocation=LIS;pickupLocationId=LIS;pickupTime=10:00;dropoffTime=10:00;' +
      `pickupIsoDate=${day(30)};dropoffIsoDate=${day(34)}`,
  );
  const car = page.locator('orvo-car-card').first();
  await car.waitFor();
  await settle(page);
  sandbox.nextAnswer('*', { delay: 3000, times: Infinity });
  times.push(await timeTap(page, car, isVisible('orvo-car-checkout car-summary-top h2')));
  sandbox.answerAsUsual();
}
await close();

console.log(`
With the processor slowed four times and every answer three seconds late:
  ${median(times)} from the tap on a car until it stands (limit 500 ms)`);
