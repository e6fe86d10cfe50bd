/*
 * Checks the invitation page through the picture of its code instead of its markup: a screenshot
 * is decoded as a camera would do it, and the link found there is compared, opened or searched.
 * The first block follows that link to a second person's registration and back to the member's
 * list of invites, once for a plain name and once for a long one. The others cover a failed load,
 * a lost network, a change of member, the rules and a small screen.
 */
import type { Page } from '@playwright/test';
import jsQR from 'jsqr';
// @ts-expect-error -- it has no types
import { PNG } from 'pngjs';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, loseNetwork, logIn, openLogin, signOut, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

/** What a camera reads that sees the whole screen. */
async function scan(page: Page): Promise<string> {
  await expect(page.locator('qr-code')).toBeVisible();
  // The screenshot covers just the viewport, so the code must stand there whole. The decoded PNG
  // holds four bytes a pixel, the layout jsQR expects. It gives null when it finds no code, and
  // the word used instead makes a failed comparison readable.
  const { data, width, height } = PNG.sync.read(await page.screenshot());
  return jsQR.default(new Uint8ClampedArray(data), width, height)?.data ?? 'nothing';
}

for (const [member, name] of [
  ['ordinary', 'Inês_Moreau'],
  ['longName', 'Александрина_Рождественская/Преображенская'],
] as const) {
  test.describe(`the code of ${name}`, () => {
    test.use({ member });

    test('leads a camera to the registration, in both themes', async ({ page, browser }) => {
      await page.goto('/tabs/invite');
      const link = await scan(page);
      // The preference takes effect with the reload, and the class on the html element is awaited
      // before the second scan, which could otherwise read the light page again.
      await page.evaluate(() => localStorage.setItem('darkThemeUserPreference', 'true'));
      await page.reload();
      await expect(page.locator('html.ion-palette-dark')).toBeAttached();
      expect(await scan(page)).toBe(link);

      // A page made by the browser gets a context of its own, so the friend shares no login or
      // storage with the member.
      const friend = await browser.newPage();
      await friend.goto(link);
      await expect(friend.getByRole('heading', { name: 'Create your free account' })).toBeVisible();
      // The slash and the Cyrillic letters are percent-encoded in the address, hence the decoding.
      // The added semicolon lets the name match as the last parameter too, and still proves that
      // it isn't cut short.
      expect(`${decodeURIComponent(friend.url())};`).toContain(`;employee_name=${name};`);
      await textbox(friend, 'Email').fill('zoe@friends.example');
      await textbox(friend, 'Password').fill('Aisle-12C');
      await textbox(friend, 'Repeat Password').fill('Aisle-12C');
      await friend.keyboard.press('Enter');
      await answerAlert(friend, 'check your email');
      await friend.close();

      await page.getByRole('link', { name: 'Past Invites' }).click();
      await page.locator('ion-segment-button', { hasText: 'Confirmed' }).click();
      await expect(page.getByText('zoe@friends.example')).toBeVisible();
    });
  });
}

test.describe('of an ordinary member', () => {
  test.use({ member: 'ordinary' });

  test('the code comes late, after a failure, and is nobody else’s', async ({ page, sandbox }) => {
    // One answer fails, so that the page shows its alert first and "Try Again" gets the code.
    sandbox.nextAnswer('/api/v1/rms_invites/invite_code', { status: 500 });
    await page.goto('/tabs/invite');
    await expect(page.getByRole('alert')).toContainText('could not be loaded');
    await expect(page.locator('ion-spinner')).toHaveCount(0);
    await button(page, 'Try Again').click();
    const link = await scan(page);

    // What is held stays without a network.
    await loseNetwork(page);
    await page.getByRole('tab', { name: 'Trips' }).click();
    await page.getByRole('tab', { name: 'Invite' }).click();
    expect(await scan(page)).toBe(link);
    // The login below loads the app anew from its first page, which needs the network.
    await page.context().setOffline(false);

    await page.getByRole('tab', { name: 'Profile' }).click();
    await signOut(page);
    await openLogin(page);
    await logIn(page, sandbox.members.livesAbroad);
    await page.getByRole('tab', { name: 'Invite' }).click();
    // The same browser page held the first member's code a moment ago, so this fails if that one
    // outlives the sign-out. The final ampersand marks the end of the code.
    expect(await scan(page)).toContain('/join/Marta_Sol/?invite_code=ORVO1028&');
  });

  test('the rules name the amounts', async ({ page }) => {
    await page.goto('/tabs/invite');
    await expect(page.getByRole('heading', { name: 'Give $25, Get $25' })).toBeVisible();
    await button(page, 'Terms and Conditions').click();
    await expect(page.locator('ion-modal')).toContainText('Official Rules of “Give $25 Get $25');
    await expect(page.locator('ion-modal')).toContainText('you get $25 in credits');
  });

  test.describe(() => {
    test.use(smallPhoneInRussian);

    test('the page fits the smallest phone', async ({ page }) => {
      await page.goto('/tabs/invite');
      // Without the code the page would be measured before its content has come.
      await expect(page.locator('qr-code')).toBeVisible();
      await expectToFit(page);
    });
  });
});
