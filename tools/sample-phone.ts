import { chromium, type Page } from '@playwright/test';
import { startApp } from '../e2e/app-server.ts';
import { storeSession } from '../e2e/stored-session.ts';
import { skipTours } from '../e2e/tours.ts';

/** The app as a sample member has it on a phone. */
export async function openPhone(member: Parameters<typeof storeSession>[2] = 'ordinary') {
  const app = await startApp();
  const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
  const context = await browser.newContext({
    baseURL: app.url,
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  });
  await skipTours(context);
  await storeSession(context, app.sandbox, member);
  const close = async () => {
    await browser.close();
    await app.close();
  };
  return { page: await context.newPage(), sandbox: app.sandbox, close };
}

/** The answers have come, and what the app fetches in the background. What is left of the page before is cleared away. */
export async function settle(page: Page): Promise<void> {
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(2000);
  await page.requestGC();
}
