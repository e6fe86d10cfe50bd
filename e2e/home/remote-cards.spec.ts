/*
 * Checks the promotion cards on the home tab: which are shown, where each leads, and that they
 * stand even when the remote configuration never answers. Pages opened outside the app go to a
 * played in-app browser, through which the test reports what is being loaded.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const promotions = (page: Page) => page.locator('remote-config-cards-container');

/** A phone has a browser within the app that tells which pages it loads: here it shows none. */
const playInAppBrowser = (page: Page) =>
  page.addInitScript(() => {
    const opened = Object.assign(new EventTarget(), { address: '' });
    const open = (address: string) => Object.assign(opened, { address });
    Object.assign(window, { opened, cordova: { InAppBrowser: { open } } });
  });
/**
 * A handle is needed because an event target can't be copied out of the page.
 */
const opened = (page: Page) =>
  page.evaluateHandle(() => (window as unknown as { opened: EventTarget & { address: string } }).opened);
const browseTo = async (page: Page, url: string) =>
  (await opened(page)).evaluate(
    (browser, url) => browser.dispatchEvent(Object.assign(new Event('loadstart'), { url })),
    url,
  );

test.use({ ...smallPhoneInRussian, member: 'newAtTallis' });

test('promotions stand at once, and each leads where it says', async ({ page, sandbox, baseURL }) => {
  // Its question would cover them.
  sandbox.nextAnswer('/api/v1/gamification/campaigns', { body: [], times: Infinity });
  await playInAppBrowser(page);
  await page.goto('/');
  const card = (name: string) => promotions(page).getByRole('button', { name });
  await expect(card('Island Weeks')).toBeVisible();
  await expect(promotions(page)).toContainText('Our summer schedule');
  await expect(promotions(page)).not.toContainText(/winter schedule|Marisole/);
  await expectToFit(page, promotions(page));

  await card('Island Weeks').click();
  await expect(page).toHaveURL(/hotels\/all-inclusive$/);
  await page.goBack();
  await card('A weekend in town').click();
  // The discount is encoded: 50%25%20off stands for "50% off".
  await expect(page).toHaveURL(/destinations;fromCard=50%25%20off;cardLocation=home;cardType=home$/);
  await page.goBack();

  await test.step('our own pages lead back into the app, those of others do not', async () => {
    await card('Stay for a week').click();
    expect(await (await opened(page)).evaluate(({ address }) => address)).toMatch(/weekly-rentals$/);
    // The foreign address goes first, with a path that looks like one of ours. Only the second,
    // under the app's own base URL, may close the detour and open the trips.
    await browseTo(page, 'https://elsewhere.test/orvo/profile');
    await browseTo(page, `${baseURL}/trips`);
    await expect(page).toHaveURL(/tabs\/trips$/);
  });

  sandbox.nextAnswer('/outside/remote-config', { delay: Infinity, times: Infinity });
  await page.goto('/');
  await expect(card('Up into the mountains')).toBeVisible();
});
