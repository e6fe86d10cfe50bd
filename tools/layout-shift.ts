// Opens the home tab on a phone that has not shown it before, and prints how far its answers move what is there.
import { watchLayoutShift } from '../e2e/layout-shift.ts';
import { openPhone, settle } from './sample-phone.ts';

const { page, sandbox, close } = await openPhone();
const shift = await watchLayoutShift(page);
// One after the other.
['*', '*/credits.json', '*/recent_*', '*/abandon_hotel_card.json'].forEach((path, index) =>
  sandbox.nextAnswer(path, { delay: 300 * (index + 1), times: Infinity }),
);
await page.goto('/tabs/home');
await page.getByRole('heading', { name: 'Recent Searches' }).waitFor();
await settle(page);
const sum = await shift.sum();
await close();

console.log(`
The first home tab: its answers move what is there by ${sum.toFixed(3)} (layout shift, limit 0.05)`);
