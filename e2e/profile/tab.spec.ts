/*
 * Exercises the profile tab: its entries, the upload of a picture, and the support chat. Much of
 * it concerns what one member could leave behind for the next, so the tests sign out and log in
 * again without reloading the app, where anything kept in memory would still be there. Uploads are
 * followed on both sides, in the image on the page and in the requests, pictures and accounts of
 * the sandbox.
 */
import type { Page } from '@playwright/test';
import { held, logIn, signOut } from '../steps.ts';
import { expect, test } from '../test.ts';

const avatar = (page: Page) => page.locator('orvo-profile orvo-avatar');

/** A red picture of 1440 pixels, as large as phones make them. */
async function pick(page: Page): Promise<void> {
  // The picture is drawn in the browser and handed over as base64 text, because evaluate returns
  // only values that can be serialised. The split removes the "data:image/png;base64" part in
  // front of the comma.
  const picture = await page.evaluate(() => {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = 1440;
    const drawing = canvas.getContext('2d')!;
    drawing.fillStyle = 'red';
    drawing.fillRect(0, 0, 1440, 1440);
    return canvas.toDataURL('image/png').split(',')[1];
  });
  // The wait starts before the click. Begun afterwards, it could miss the event and hang until the
  // timeout.
  const chooser = page.waitForEvent('filechooser');
  await avatar(page).getByRole('button').click();
  const buffer = Buffer.from(picture, 'base64');
  await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer });
}

/** In the same run of the app. */
async function logInAgain(page: Page, member: Parameters<typeof logIn>[1]): Promise<void> {
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByRole('button', { name: 'Email or Employee' }).click();
  await logIn(page, member);
}

test.describe('the profile tab', () => {
  test.use({ member: 'ordinary' });

  test('tells who the member is, and leads to all that is theirs', async ({ page }) => {
    await page.goto('/tabs/profile');
    await expect(page.getByText('Member Since: Mar 2021')).toBeVisible();
    await expect(page.getByText('Boston, MA')).toBeVisible();
    await expect(page.getByText('$1,284', { exact: true })).toBeVisible();
    await expect(page.getByText('$125.00')).toBeVisible();
    const entries = page.locator('orvo-profile ion-item');
    // Given a list, toHaveText demands exactly these seven entries in this order, so an additional
    // entry fails the test too.
    await expect(entries).toHaveText(
      'Member Rewards, FLEX Transactions, Settings, Help Center, Chat with us, Call Support, Email Support'.split(
        ', ',
      ),
    );
    await entries.getByText('FLEX Transactions').click();
    await expect(page).toHaveURL('/profile/flex_transactions');
  });

  test('a new picture shows at once, also the second one, and after a reload', async ({ page, sandbox }) => {
    await page.goto('/tabs/profile');
    const picture = avatar(page).locator('img');
    const addresses = [];
    for (let upload = 0; upload < 2; upload++) {
      await pick(page);
      // Each upload gets a name of its own: the first ends in 159248001.jpeg and the second in
      // 159248002.jpeg. The new address is what makes the page show the second picture in place of
      // the first.
      await expect(picture).toHaveAttribute('src', new RegExp(`15924800${upload + 1}.jpeg`));
      addresses.push(await picture.getAttribute('src'));
    }
    // naturalWidth is known once the image has loaded, so decode is awaited first. The picture of
    // 1440 pixels must arrive at half its width, 720.
    const width = await picture.evaluate(async (image: HTMLImageElement) => {
      await image.decode();
      return image.naturalWidth;
    });
    expect(width).toBe(720);
    await page.reload();
    await expect(picture).toHaveAttribute('src', /159248002.jpeg/);

    // The account's update is refused this time, so the page has to stay with the second picture
    // and not show one that was never saved.
    sandbox.nextAnswer('PUT /profile.json', { status: 500 });
    await pick(page);
    await expect(page.getByText('Your picture could not be changed')).toBeVisible();
    await expect(picture).toHaveAttribute('src', /159248002.jpeg/);
  });

  test('a picture that is still on its way after a logout reaches nobody', async ({ page, sandbox }) => {
    await page.goto('/tabs/profile');
    const { after, bring } = held();
    sandbox.nextAnswer('POST /outside/member-pictures', { after });
    await pick(page);
    // The member must not sign out before the upload has left the phone; otherwise this would be
    // the case of the next test.
    await expect
      .poll(() => sandbox.requests.some(({ path }) => path === '/outside/member-pictures'))
      .toBe(true);
    await signOut(page);
    await logInAgain(page, sandbox.members.notEnrolled);
    await expect(page).toHaveURL('/tabs/home');
    bring();
    const { ordinary, notEnrolled } = sandbox.world.account.members.sample;
    // The upload itself is completed and lands under the first member's id. Waiting for it makes
    // sure that the late answer really came before the accounts are looked at.
    await expect
      .poll(() => sandbox.world.profile.pictures.find(`${ordinary.record.member.orvo_user_id}159248001.jpeg`))
      .toBeDefined();
    // Leaves the app time to send an update of the account, if it wrongly went on after the
    // upload.
    await page.waitForLoadState('networkidle');
    expect([ordinary, notEnrolled].map(({ record }) => record.account.image)).toEqual(['', '']);
  });

  test('a picture that is chosen after a logout does not leave the phone', async ({ page, sandbox }) => {
    await page.goto('/tabs/profile');
    const chooser = page.waitForEvent('filechooser');
    await avatar(page).getByRole('button').click();
    // The chooser is kept open across the logout and the other member's login, and is answered
    // only then.
    const choice = await chooser;
    await signOut(page);
    await logInAgain(page, sandbox.members.notEnrolled);
    await expect(page).toHaveURL('/tabs/home');
    await choice.setFiles('docs/app.webp');
    await page.waitForLoadState('networkidle');
    // Neither the address for an upload nor the upload itself may be asked for, so the choice has
    // to be dropped before the first request.
    expect(sandbox.requests.filter(({ path }) => /presigned_url|member-pictures/.test(path))).toEqual([]);
  });

  test('the chat greets whoever is logged in, and forgets who was', async ({ page, sandbox }) => {
    await page.goto('/tabs/profile');
    const chat = page.getByRole('dialog', { name: 'Support chat' });
    await page.getByText('Chat with us').click();
    await expect(chat).toContainText('Hello Inês Moreau!');
    await chat.getByLabel('Message').fill('Where is my refund?');
    await chat.getByRole('button', { name: 'Send' }).click();
    await expect(chat).toContainText('We are looking into “Where is my refund?”');
    await chat.getByRole('button', { name: 'Close chat' }).click();

    await signOut(page);
    await logInAgain(page, sandbox.members.partner);
    await page.getByRole('tab', { name: 'Profile' }).click();
    await page.getByText('Chat with us').click();
    await expect(chat).toContainText('Hello Paula Quint!');
    // The app was not reloaded between the two members, so a conversation kept in memory would
    // show here.
    await expect(chat).not.toContainText('refund');

    await chat.getByRole('button', { name: 'Close chat' }).click();
    // The desk closes before the chat's own address is opened. That address then leads back to the
    // tab, which tells the opening hours.
    sandbox.world.profile.chatDesk.isOpen = false;
    await page.goto('/tabs/profile/chat');
    await expect(page.getByText('Daily 10am - 8pm CST')).toBeVisible();
    await expect(page).toHaveURL('/tabs/profile');
  });
});
