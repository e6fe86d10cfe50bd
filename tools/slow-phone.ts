// Opens the build in `dist` on a slow phone and a slow network, and prints how long somebody waits who wants to log in.
import { chromium, type Browser } from '@playwright/test';
import { startApp } from '../e2e/app-server.ts';

const RUNS = 5;
/** 1.6 Mbit/s; an answer takes 150 ms. */
const slowNetwork = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 200_000 };

/** Taps its way to the login form. Gives the moments of both taps, and of the form. */
async function openLogin(browser: Browser, url: string): Promise<number[]> {
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  });
  const phone = await page.context().newCDPSession(page);
  await phone.send('Network.emulateNetworkConditions', slowNetwork);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  await page.addInitScript('taps = []; addEventListener("click", (tap) => taps.push(tap.timeStamp), true)');

  await page.goto(url, { waitUntil: 'commit' });
  await page.getByRole('button', { name: 'Log In' }).tap();
  // Nobody chooses before they have read.
  await page.waitForTimeout(1000);
  await page.getByRole('button', { name: 'Email or Employee' }).tap();
  const form = await page.waitForFunction<number>(
    `document.querySelector('orvo-login:not(.ion-page-invisible) input') && performance.now()`,
  );
  const moments = [...(await page.evaluate<number[]>('taps')), await form.jsonValue()];
  await page.close();
  return moments;
}

function median(times: number[]): string {
  return `${(times.sort((a, b) => a - b)[times.length >> 1] / 1000).toFixed(1)} s`;
}

const app = await startApp();
const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
const runs: number[][] = [];
while (runs.length < RUNS) runs.push(await openLogin(browser, app.url));
await browser.close();
await app.close();

console.log(`
On a slow phone and a slow network:
  ${median(runs.map(([start]) => start))} from the start until the first page can be tapped
  ${median(runs.map(([, choice, form]) => form - choice))} from the tap on the login by e-mail until its form stands (limit 1.5 s)`);
