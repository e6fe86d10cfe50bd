// Opens the invitations of a member on a slow phone, and prints how soon a friend's camera can read the code.
import { openPhone, settle } from './sample-phone.ts';
import { isVisible, median, timeTap } from './time-tap.ts';

const RUNS = 5;

const { page, close } = await openPhone();
const times: number[] = [];
for (let run = 0; run < RUNS; run++) {
  // Once it has opened, the tab stays.
  await page.goto('/tabs/home');
  const tab = page.getByRole('tab', { name: 'Invite' });
  await tab.waitFor();
  await settle(page);
  times.push(await timeTap(page, tab, isVisible('qr-code path')));
}
await close();

console.log(`
With the processor slowed four times:
  ${median(times)} from the tap on "Invite" until the code stands (limit 500 ms)`);
