import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, button, enterCode } from '../steps.ts';
import { expect } from '../test.ts';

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
