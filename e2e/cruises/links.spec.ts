/*
 * Selects deals one after another and checks where each leads: to the engine with the member's
 * details, to another site, to a phone number, or to a page of the app. The same walk runs twice,
 * in a plain browser and with the phone's plugins played, since sites open differently there.
 * Order matters, because later steps rely on the addresses that earlier ones left in the history.
 */
import type { Page } from '@playwright/test';
import { phoneCalls, playPhone, secureStorage } from '../phone.ts';
import { followLink, logIn, openLogin } from '../steps.ts';
import { expect, test } from '../test.ts';

// So high that all deals have room, and come without a finger.
test.use({ viewport: { width: 1280, height: 6000 } });

const dealOf = (page: Page, headline: string) =>
  page
    .locator('cruises-card-storyblok')
    .filter({ has: page.getByRole('heading', { name: headline, exact: true }) });
const select = (page: Page, headline: string) =>
  dealOf(page, headline).getByRole('button', { name: 'Select a Sailing' }).click();

/** Opens the site of a deal, and gives its address and what it shows. */
async function visit(page: Page, headline: string): Promise<{ url: string; text: string }> {
  // Listening starts before the tap, so that a quick window isn't missed.
  const opened = page.waitForEvent('popup');
  await select(page, headline);
  const site = await opened;
  const text = await site.locator('body').innerText();
  const url = site.url();
  await site.close();
  // Line breaks become single spaces, so that labels and values on separate lines can be compared
  // with one string. The space at the end of that string closes the last number: 12 would
  // otherwise be found in 123.
  return { url, text: text.replace(/\s+/g, ' ') };
}

for (const place of ['browser', 'phone']) {
  test(`a deal leads where it should in a ${place}`, async ({ page, sandbox }) => {
    if (place === 'phone') {
      await playPhone(page, {
        Beacon: { resetFlags: null, getSessionToken: null, startBeacon: null, logRequest: null },
        Browser: { open: {} },
        LocalNotifications: {},
        PushNotificationKlaviyo: {},
        SecureStorage: secureStorage,
      });
    }
    const scripts: string[] = [];
    // Once a listener is there, Playwright no longer dismisses dialogs itself, and the page would
    // hang on an open one. The messages are kept for the end, where none may have come.
    page.on('dialog', (dialog) => {
      scripts.push(dialog.message());
      void dialog.dismiss();
    });
    await openLogin(page);
    await logIn(page, sandbox.members.ordinary);
    await expect(page).toHaveURL('/tabs/home');
    await followLink(page, '/cruises');

    // Under both names of its page the engine knows the member.
    const { airline_code, orvo_user_id, organization_id } =
      sandbox.world.account.members.sample.ordinary.record.member;
    const member = `Skin 636 Pin ${airline_code}-${orvo_user_id}-${organization_id} `;
    for (const headline of ['7 Nights Western Mediterranean', '5 Nights Southern Islands']) {
      expect((await visit(page, headline)).text).toContain(member);
    }

    // Others don't. A phone shows their pages over the app, but for those that the settings name.
    const allowed = await visit(page, '7 Nights Southern Islands');
    expect(allowed.url).toMatch(
      /^http:\/\/www\.sailings\.localhost:\d+\/outside\/sailings\/southern-islands$/,
    );
    if (place === 'phone') {
      // This must come before the next deal, which does call the plugin.
      expect(await phoneCalls(page)).not.toContain('Browser.open');
      await select(page, '7 Nights Northern Fjords');
      await expect.poll(() => phoneCalls(page)).toContain('Browser.open');
    } else {
      const other = await visit(page, '7 Nights Northern Fjords');
      expect(other.url).toBe(`${sandbox.url}/outside/fjords?from=/cs/forms/CruiseResultPage.aspx`);
    }

    const call = dealOf(page, '11 Nights Northern Fjords').getByRole('link', { name: 'Call 1-800-555-0142' });
    await expect(call).toHaveAttribute('href', 'tel:+18005550142');
    // Neither of these two may move the app from its page.
    await select(page, '12 Nights Eastern Mediterranean');
    await select(page, '6 Nights Lagoons and Reefs');
    await expect(page).toHaveURL('/cruises');

    await select(page, '9 Nights Lighthouses & Lobster');
    await expect(page).toHaveURL('/cruises?region=Caribbean&cruise_filters=family');
    await expect(dealOf(page, '11 Nights Northern Fjords')).toHaveCount(0);
    await followLink(page, '/cruises');
    await select(page, '4 Nights Vineyards and Castles');
    await expect(page).toHaveURL('/hotels/recommended-destinations');
    // It has taken the place of the deals.
    await page.goBack();
    // Back passes over the plain '/cruises' and lands on the filtered list before it.
    await expect(page).toHaveURL('/cruises?region=Caribbean&cruise_filters=family');

    expect(scripts).toEqual([]);
    // Counts windows: whatever the deals opened has been closed, and only the app is left.
    expect(page.context().pages()).toHaveLength(1);
  });
}
