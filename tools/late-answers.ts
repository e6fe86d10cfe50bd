// Runs the app of a member while every answer takes three seconds, and prints when one can go on all the same.
import type { BrowserContext, Page } from '@playwright/test';
import { openPhone, settle } from './sample-phone.ts';

const RUNS = 5;

/** When the first of these buttons can be tapped, and how much code has been loaded by then. */
async function untilTappable(page: Page, buttons: string) {
  const ready = await page.waitForFunction((buttons) => {
    const button = document.querySelector(buttons);
    const { x, y, width, height } = button?.getBoundingClientRect() ?? new DOMRect();
    if (!button?.contains(document.elementFromPoint(x + width / 2, y + height / 2))) return null;
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const code = files.filter(({ name }) => /\.(js|css)$/.test(name));
    return { ms: performance.now(), bytes: code.reduce((sum, file) => sum + file.encodedBodySize, 0) };
  }, buttons);
  return (await ready.jsonValue())!;
}

async function openUntil(context: BrowserContext, path: string, buttons: string) {
  const page = await context.newPage();
  await page.goto(path, { waitUntil: 'commit' });
  const result = await untilTappable(page, buttons);
  await page.close();
  return result;
}

/** From the tap on "Flight Ticketing" until "From" can be tapped. */
async function openFlightSearch(context: BrowserContext): Promise<number> {
  const page = await context.newPage();
  await page.goto('/flights', { waitUntil: 'commit' });
  const ticketing = page.getByRole('link', { name: 'Flight Ticketing' });
  await ticketing.waitFor();
  // Nobody chooses before they have read.
  await page.waitForTimeout(1000);
  await page.evaluate('addEventListener("click", (tap) => (tapped = tap.timeStamp), true)');
  await ticketing.tap();
  const { ms } = await untilTappable(page, 'flight-segment button');
  const tapped = await page.evaluate<number>('tapped');
  await page.close();
  return ms - tapped;
}

const { page, sandbox, close } = await openPhone();
const phone = page.context();
await page.goto('/tabs/home');
await settle(page);
await page.close();

sandbox.nextAnswer('*', { delay: 3000, times: Infinity });
const runs = [];
while (runs.length < RUNS) runs.push(await openUntil(phone, '/tabs/home', 'orvo-home-menu button'));
const { ms, bytes } = runs.sort((one, other) => one.ms - other.ms)[RUNS >> 1];

const searches: number[] = [];
while (searches.length < RUNS) searches.push(await openFlightSearch(phone));
const search = searches.sort((one, other) => one - other)[RUNS >> 1];

const visitor = await phone.browser()!.newContext({ baseURL: new URL(page.url()).origin });
const firstPage = await openUntil(visitor, '/', 'ion-button');
await close();

console.log(`
With every answer three seconds late:
  ${(ms / 1000).toFixed(1)} s from a restart until the menu of the home tab can be tapped (limit 1 s)
  ${((bytes - firstPage.bytes) / 1000).toFixed(0)} kB of code, compressed, has come until then beside that of the first page (limit 60 kB)
  ${(search / 1000).toFixed(1)} s from the tap on "Flight Ticketing" until "From" can be tapped (limit 1 s)`);
