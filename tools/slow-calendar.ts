// Opens the date picker of the gallery on a slow phone, and the details of seven travellers. Prints how long the first
// month, a tapped day and the details take.
import { chromium, type Browser } from '@playwright/test';
import { startApp } from '../e2e/app-server.ts';
import { isVisible, median, timeTap } from './time-tap.ts';

const RUNS = 5;
const FIVE_YEARS = 60;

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
  const month = await timeTap(page, opener, isVisible('orvo-calendar-modal .days-btn'));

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
  const time = await timeTap(page, opener, isVisible('orvo-date-field'));
  await page.close();
  return time;
}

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
