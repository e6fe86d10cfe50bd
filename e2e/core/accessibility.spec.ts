/*
 * Opens pages and dialogues as those who may see them and expects `barriers` to find nothing in
 * either of two window widths. The first part walks through the table `pages`, one test for each
 * kind of visitor, and also checks titles and headings. The second part goes through dialogues
 * step by step. There a check first waits for something that belongs to the new state, as it could
 * otherwise pass on the state before.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { barriers } from '../barriers.ts';
import { button, followLink, logIn, onePageShows, openCompanies, openLogin, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';
import { flightsPage, openFlight } from '../flights/steps.ts';

/** Every page by who may see it, with the name of its window. */
const pages: [keyof Sandbox['members'] | undefined, Record<string, string>][] = [
  [
    undefined,
    {
      '/login': 'Log In',
      '/forgot-password?airline=true': 'Forgot Password',
      '/password/edit;h=link': 'Reset Password',
      '/membership/new': 'Create Account',
      '/membership/new/invite;invite_code=ORVO1001;u_code=LEO1': 'Create Invited Account',
      '/membership/request': 'Membership Request',
      '/access-account;airline_code=mr;airline_name=Marisole%20Air': 'Access Your Account',
      '/validate-account;airline_code=mr;username=2002': 'Account Validation',
      '/duplicate-email': 'Duplicate Email Found',
    },
  ],
  ['firstTime', { '/first-time-login': 'Finalize Account Details' }],
  ['callCenter', { '/select-user': 'Select an Employee' }],
  ['noEmail', { '/register-email': 'Register Email' }],
  [
    'ordinary',
    {
      '/tabs/home': 'Search',
      '/tabs/profile': 'Profile',
      '/profile/credits': 'Member Rewards',
      '/hotels': 'Search Hotels',
      '/flights': 'Flights Tools',
      '/flights/search/ticketing': 'Flight Search',
      '/flights/search/listing': 'Flight Search',
    },
  ],
  ['partner', { '/profile/settings': 'Settings', '/profile/eligible-travelers': 'Eligible Travelers' }],
];

/** On a phone and in a wide window. The gallery shows that the dark colours can be read as well. */
async function expectNoBarriers(page: Page): Promise<void> {
  // The window changes while the page stays open, so an open dialogue is judged in both sizes. The
  // narrow width comes last and remains for the steps that follow.
  for (const width of [1280, 390]) {
    await page.setViewportSize({ width, height: 844 });
    // Dialogues take their new size a few frames later.
    await expect.poll(() => barriers(page)).toEqual([]);
  }
}

for (const [member, titles] of pages) {
  test.describe(() => {
    test.use({ member });

    test(`pages for ${member ?? 'visitors'} keep nobody out, and name their window`, async ({
      page,
      sandbox,
    }) => {
      // For any link to a new password.
      sandbox.nextAnswer('/api/v1/members/reset_passwords/*', { body: {} });
      await page.goto('/');
      // A locator is looked up anew at each use, so this one serves every page in the loop.
      const heading = page.getByRole('heading', { level: 1 });
      await expect(heading).toHaveCount(1);
      await expectNoBarriers(page);

      for (const [path, title] of Object.entries(titles)) {
        await followLink(page, path);
        // The heading alone can't tell the new page from the last, which has one as well; a new
        // title can.
        await expect(page).toHaveTitle(`${title} - ORVO Travel`);
        // Exactly one: if the heading of the former page could still be reached, there would be
        // two.
        await expect(heading).toHaveCount(1);
        await expectNoBarriers(page);
      }
    });
  });
}

test.describe('dialogues keep nobody out', () => {
  test('on the way to a refused login', async ({ page, sandbox }) => {
    await page.goto('/');
    await page.getByRole('button', { name: 'Log In' }).click();
    await expect(page.getByRole('button', { name: 'Email or Employee' })).toBeVisible();
    await expectNoBarriers(page);

    await page.getByRole('button', { name: 'Email or Employee' }).click();
    // The inner await yields the field for the company's name, the outer one waits until it is
    // filled.
    await (await openCompanies(page)).fill('air');
    await expect(page.getByRole('button', { name: 'Norvane' })).toBeVisible();
    await expectNoBarriers(page);

    await page.getByRole('button', { name: 'Close' }).click();
    // The spread comes first, so the wrong password replaces the right one and the rest of the
    // login stays as it is.
    await logIn(page, { ...sandbox.members.ordinary, password: 'wrong' });
    await expect(page.getByRole('alertdialog')).toBeVisible();
    await expectNoBarriers(page);
  });

  test('of 2-Step Security', async ({ page, sandbox }) => {
    await openLogin(page);
    await logIn(page, sandbox.members.newDevice);
    // Each button leads to the next step of the dialogue, so the order of the names counts. Inside
    // the loop `button` is such a name and hides the imported helper.
    for (const button of ['Enroll in 2-Step Security', 'Email']) {
      await expect(page.getByRole('button', { name: button })).toBeVisible();
      await expectNoBarriers(page);
      await page.getByRole('button', { name: button }).click();
    }
    await expect(page.getByLabel('Digit 1 of 6')).toBeFocused();
    await expectNoBarriers(page);
  });

  test.describe(() => {
    test.use({ member: 'ordinary' });

    test('on the way to a flight', async ({ page }) => {
      await page.goto(flightsPage({ 'LIS JFK': 9, 'JFK LIS': 12 }));
      await expect(page.getByRole('listitem').first()).toBeVisible();
      await expectNoBarriers(page);

      await button(page, 'Filter').click();
      await expect(page.getByRole('dialog', { name: 'Filters' })).toBeVisible();
      await expectNoBarriers(page);
      await button(page, 'Close').click();
      await expect(page.getByRole('dialog')).toHaveCount(0);

      await openFlight(page, 'NV1284');
      // Waits for the text of the last prediction, so that the details are checked with their
      // content.
      await expect(page.locator('flight-loads-prediction').last()).toContainText('of');
      await expectNoBarriers(page);
      // Each button opens a second dialogue over the flight's own. Hence `last()` for the content
      // and for 'Close', and the wait until one dialogue is left before the next round.
      for (const name of ['NV1284', 'Stand-by List']) {
        await page.locator('orvo-segment-details').getByRole('button', { name }).click();
        await expect(page.locator('ion-modal').last().locator('dl, table')).toBeVisible();
        await expectNoBarriers(page);
        await button(page, 'Close').last().click();
        await expect(page.getByRole('dialog')).toHaveCount(1);
      }

      await button(page, 'Select This Outbound').click();
      await expect(page.getByRole('heading', { name: 'Return to Lisbon' })).toBeVisible();
      await expect(page.getByRole('listitem').first()).toBeVisible();
      await onePageShows(page);
      await expectNoBarriers(page);
    });
  });

  test('who has to renew a password', async ({ page, sandbox }) => {
    await openLogin(page);
    await logIn(page, sandbox.members.oldPassword);
    // This field shows that the login has led to the renewal of the password.
    await expect(textbox(page, 'Current Password')).toBeVisible();
    await expectNoBarriers(page);
  });
});
