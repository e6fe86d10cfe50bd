// Opens the date picker of the gallery on a slow phone, and the details of seven travellers. Prints how long the first
// month, a tapped day and the details take.
import { chromium, type Browser, type Locator, type Page } from '@playwright/test';
import { startApp } from '../e2e/app-server.ts';

const RUNS = 5;
const FIVE_YEARS = 60;
const IS_VISIBLE = 'checkVisibility({ opacityProperty: true, visibilityProperty: true })';

/** Taps, and counts from when the page hears of it until it has drawn a frame in which this is true. */
async function timeTap(page: Page, place: Locator, isTrue: string): Promise<number> {
  const { x, y, width, height } = (await place.boundingBox())!;
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.evaluate(`time = new Promise((drawn) => {
    const frame = () => new Promise(requestAnimationFrame);
    const task = () => scheduler.postTask(() => {}, { priority: 'user-blocking' });
    const begin = async () => {
      const tapped = performance.now();
      do {
        await frame();
        // It is drawn. Where the next one follows at once, tasks have to wait.
        await Promise.race([frame(), task()]);
      } while (!(${isTrue}));
      drawn(performance.now() - tapped);
    };
    addEventListener('click', begin, { capture: true, once: true });
  }), undefined`);
  await page.touchscreen.tap(x + width / 2, y + height / 2);
  const time = await page.evaluate<number>('time');
  await phone.detach();
  return time;
}

async function pickDay(browser: Browser, url: string): Promise<number[]> {
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  });
  await page.goto(url);
  const opener = page.getByRole('button', { name: 'Hotel dates', exact: true });
  await opener.scrollIntoViewIfNeeded();
  // What the app fetches ahead is there when a member has found the field.
  await page.waitForTimeout(2000);
  const month = await timeTap(
    page,
    opener,
    `document.querySelector('orvo-calendar-modal .days-btn')?.${IS_VISIBLE}`,
  );

  const months = page.locator('orvo-calendar-modal section');
  while ((await months.count()) < FIVE_YEARS) await months.last().scrollIntoViewIfNeeded();
  const day = months.nth(FIVE_YEARS - 10).getByRole('button', { name: ' 15, ' });
  await day.scrollIntoViewIfNeeded();
  await page.waitForTimeout(1000);
  // It begins a new range.
  const mark = await timeTap(
    page,
    day,
    `document.querySelectorAll('orvo-calendar-modal .on-selected').length === 1`,
  );
  await page.close();
  return [month, mark];
}

/** Each of them has two dates. */
async function openDetails(browser: Browser, url: string): Promise<number> {
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  });
  await page.goto(url);
  const opener = page.getByRole('button', { name: 'Seven passengers', exact: true });
  await opener.scrollIntoViewIfNeeded();
  await page.waitForTimeout(2000);
  const time = await timeTap(page, opener, `document.querySelector('orvo-date-field')?.${IS_VISIBLE}`);
  await page.close();
  return time;
}

const median = (times: number[]) => `${times.sort((a, b) => a - b)[times.length >> 1].toFixed(0)} ms`;

const app = await startApp('.generated/gallery');
const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
const runs: number[][] = [];
while (runs.length < RUNS) runs.push(await pickDay(browser, app.url));
const details: number[] = [];
while (details.length < RUNS) details.push(await openDetails(browser, app.url));
await browser.close();
await app.close();

console.log(`
With the processor slowed four times:
  ${median(runs.map(([month]) => month))} from the tap until the first month of the date picker stands (limit 300 ms)
  ${median(runs.map(([, mark]) => mark))} from the tap on a day until it is marked, with five years of months (limit 50 ms)
  ${median(details)} from the tap until the details of seven travellers stand (limit 1.5 s)`);
