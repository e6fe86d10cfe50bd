// Opens the details of an employee and six buddies on a slow phone, and prints how soon the first can be filled in.
import { flying, openCheckout } from '../e2e/flights/steps.ts';
import { openPhone, settle } from './sample-phone.ts';
import { isVisible, median, timeTap } from './time-tap.ts';

const RUNS = 5;

const { page, sandbox, close } = await openPhone('takesFriends');
const buddies = ['Ana', 'Eva', 'Lia', 'Noah', 'Rui', 'Tom'].map((first_name) => ({
  first_name,
  last_name: 'Lima',
  relationshipId: 10,
}));
// This flight asks for their passports.
await openCheckout(page, 'JFK LHR', 'NV954', 'ticketing', {
  ...flying(sandbox, 'takesFriends'),
  special_passengers: buddies,
});

const times: number[] = [];
while (times.length < RUNS) {
  await settle(page);
  const step = page.getByRole('button', { name: 'Add Passenger Details' }).first();
  times.push(await timeTap(page, step, isVisible('orvo-passenger ion-input')));
  await page.getByRole('button', { name: 'Close' }).click();
  await page.locator('orvo-flight-passengers').waitFor({ state: 'detached' });
}
await close();

console.log(`
With the processor slowed four times:
  ${median(times)} from the tap until the details of seven passengers can be filled in, six with passports (limit 300 ms)`);
