// Opens the settings on a slow phone while the API takes its time, and prints how soon a member can sign out.
import { openPhone, settle } from './sample-phone.ts';
import { median, timeTap } from './time-tap.ts';

const RUNS = 5;

/** A finger on the last row gets there. */
const isInReach = `(() => {
  const row = [...document.querySelectorAll('orvo-profile-settings ion-item')].at(-1);
  const { x, y, width, height } = row?.getBoundingClientRect() ?? {};
  return !!row?.contains(document.elementFromPoint(x + width / 2, y + height / 2));
})()`;

const { page, sandbox, close } = await openPhone();
await page.goto('/tabs/profile');
const settings = page.getByText('Settings', { exact: true });
const times: number[] = [];
for (let run = 0; run < RUNS; run++) {
  await settings.waitFor();
  await settle(page);
  sandbox.nextAnswer('*', { delay: 3000, times: Infinity });
  times.push(await timeTap(page, settings, isInReach));
  sandbox.answerAsUsual();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.locator('orvo-profile-settings').waitFor({ state: 'detached' });
}
await close();

console.log(`
With the processor slowed four times, and every answer three seconds late:
  ${median(times)} from the tap on "Settings" until "Sign Out" can be tapped (limit 700 ms)`);
