import type { Browser, Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, button, enterCode } from '../steps.ts';
import { storeSession } from '../stored-session.ts';
import { expect } from '../test.ts';
import { skipTours } from '../tours.ts';

/** The API has what was typed. */
export const isSaved = (page: Page) => expect(page.getByText('Successfully Updated')).toBeVisible();

export async function giveCode(page: Page, sandbox: Sandbox): Promise<void> {
  await button(page, 'Text').click();
  await enterCode(page, sandbox);
}

/** The member is asked for a code, and gives none. */
export async function refuseCode(page: Page): Promise<void> {
  await expect(page.getByRole('dialog', { name: '2-Step Security' })).toBeVisible();
  await button(page, 'Close').last().click();
  await answerAlert(page, 'Your changes were not saved', 'Okay');
}

/**
 * The settings as somebody has them who has just logged in on another device. Close its context in the end: as long as it
 * runs, it gets the links that the next journeys open.
 */
export async function openElsewhere(
  browser: Browser,
  sandbox: Sandbox,
  member: keyof Sandbox['members'],
): Promise<Page> {
  const context = await browser.newContext();
  await skipTours(context);
  await storeSession(context, sandbox, member);
  const page = await context.newPage();
  await page.goto('/profile/settings');
  return page;
}
