// Restarts the app of a member while every answer takes three seconds, and prints when the menu of the home tab works.
import type { BrowserContext } from '@playwright/test';
import { openPhone, settle } from './sample-phone.ts';

const RUNS = 5;

/** When the first of these buttons can be tapped, and how much code has been loaded by then. */
async function openUntil(context: BrowserContext, path: string, buttons: string) {
  const page = await context.newPage();
  await page.goto(path, { waitUntil: 'commit' });
  const ready = await page.waitForFunction((buttons) => {
    const button = document.querySelector(buttons);
    const { x, y, width, height } = button?.getBoundingClientRect() ?? new DOMRect();
    if (!button?.contains(document.elementFromPoint(x + width / 2, y + height / 2))) return null;
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const code = files.filter(({ name }) => /\.(js|css)$/.test(name));
    return { ms: performance.now(), bytes: code.reduce((sum, file) => sum + file.encodedBodySize, 0) };
  }, buttons);
  const result = (await ready.jsonValue())!;
  await page.close();
  return result;
}

const { page, sandbox, close } = await openPhone();
const phone = page.context();
await phone.addInitScript(() => localStorage.setItem('first_time_tutorial', 'true'));
await page.goto('/tabs/home');
await settle(page);
await page.close();

sandbox.nextAnswer('*', { delay: 3000, times: Infinity });
const runs = [];
while (runs.length < RUNS) runs.push(await openUntil(phone, '/tabs/home', 'orvo-home-menu button'));
const { ms, bytes } = runs.sort((one, other) => one.ms - other.ms)[RUNS >> 1];

const visitor = await phone.browser()!.newContext({ baseURL: new URL(page.url()).origin });
const firstPage = await openUntil(visitor, '/', 'ion-button');
await close();

console.log(`
After a restart, with every answer three seconds late:
  ${(ms / 1000).toFixed(1)} s until the menu of the home tab can be tapped (limit 1 s)
  ${((bytes - firstPage.bytes) / 1000).toFixed(0)} kB of code, compressed, has come until then beside that of the first page (limit 60 kB)`);
