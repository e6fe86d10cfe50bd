/*
 * Opens links as somebody who is not logged in and checks where the login leads afterwards. The
 * usual path is the link, the notice that a login is needed, the login form, and then the page of
 * the link. Other tests bend that path with a demanded code, a restricted account, or a second
 * member in the same browser. No member is set at the top, so the tests begin as a visitor unless
 * a group says otherwise.
 */
import type { Page } from '@playwright/test';
import { answerAlert, button, enterCode, logIn, signOut } from '../steps.ts';
import { expect, test } from '../test.ts';

const mailed = '/hotels/reservations/confirmation/EAN%3APKG%3A778900';

/** By the form that the intro offers. */
async function logInAs(page: Page, member: Parameters<typeof logIn>[1]): Promise<void> {
  await button(page, 'Log In').click();
  await page.getByRole('button', { name: 'Email or Employee' }).click();
  await logIn(page, member);
}

async function openAsVisitor(page: Page, link: string): Promise<void> {
  await page.goto(link);
  await readNotice(page);
}

/** A visitor is told that the page wants a login. */
async function readNotice(page: Page): Promise<void> {
  const notice = page.locator('ion-modal');
  await expect(notice).toContainText('Log In to your ORVO Travel Account');
  await notice.getByRole('button').click();
  // The modal has to be gone before the login goes on, as it would cover the buttons of the intro.
  await expect(notice).toHaveCount(0);
}

// The first two addresses name the same stay in different ways, EAN:PKG:778900 and 011778900. The
// third leads to no stay, and even then the member must arrive at its page and read the message
// there, not land at home.
for (const [link, shown] of [
  [mailed, 'Hotel Ribeira Nova'],
  ['/trips/hotels/itinerary;itineraryId=011778900', 'Hotel Ribeira Nova'],
  ['/trips/hotels/itinerary;itineraryId=011000000', 'We could not retrieve this reservation.'],
  ['/flights/search/ticketing', 'Flight Search - Ticketing'],
  ['/trips', 'Your Trips'],
]) {
  test(`whoever logs in for ${link} stands before it`, async ({ page, sandbox }) => {
    await openAsVisitor(page, link);
    await logInAs(page, sandbox.members.ordinary);
    await expect(page.getByText(shown).first()).toBeVisible();
  });
}

test('"back" leads a visitor to where they have found the link', async ({ page }) => {
  // Gives the history an entry before the link, so that there is somewhere to go back to.
  await page.goto('/forgot-password');
  await openAsVisitor(page, mailed);
  await page.goBack();
  await expect(page).toHaveURL('/forgot-password');
});

test('a code that the login demands comes over the page of the link', async ({ page, sandbox }) => {
  await openAsVisitor(page, '/trips/hotels');
  await logInAs(page, sandbox.members.newDevice);
  await button(page, 'Enroll in 2-Step Security').click();
  await button(page, 'Email').click();
  await enterCode(page, sandbox);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'You have no upcoming trips' }).first()).toBeVisible();
});

test('who may not open the page of a link goes on from home', async ({ page, sandbox }) => {
  await openAsVisitor(page, mailed);
  await logInAs(page, sandbox.members.restricted);
  await answerAlert(page, 'Your account cannot be accessed', 'Okay');
  await expect(page).toHaveURL('/tabs/home');
});

test('a link leads nobody who logs in after its visitor', async ({ page, sandbox }) => {
  // This address brings up the intro without the notice, hence no openAsVisitor here.
  await page.goto('/tabs/trips');
  await logInAs(page, sandbox.members.ordinary);
  await expect(page.getByRole('heading', { name: 'Your Trips' })).toBeVisible();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await signOut(page);
  await expect(button(page, 'Log In')).toBeVisible();
  // Going back returns to history that the first member has left behind. The partner must still
  // start from home and not from the trips page.
  await page.goBack();
  await logInAs(page, sandbox.members.partner);
  await expect(page).toHaveURL('/tabs/home');
});

test.describe('a member who has opened two links', () => {
  test.use({ member: 'ordinary' });

  test('leaves neither to the next one, who goes back', async ({ page, sandbox }) => {
    // Two full page loads leave two entries in the history, and both must be forgotten when the
    // member signs out.
    await page.goto('/trips/hotels');
    await page.goto('/tabs/profile');
    await signOut(page);
    await expect(button(page, 'Log In')).toBeVisible();
    await page.goBack();
    // Here the browser loads the app anew.
    await page.goBack();
    // The older link is met as by a new visitor, so the notice comes again, yet the login must end
    // at home.
    await readNotice(page);
    await logInAs(page, sandbox.members.partner);
    await expect(page).toHaveURL('/tabs/home');
  });
});
