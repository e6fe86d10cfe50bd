/*
 * Checks what surrounds the pages: stored data, the notice about the network, links into the app,
 * the way back of the browser, and code that comes late. The tests bend the network from three
 * sides: answers queued in the sandbox, the offline switch of the browser context, and a route
 * that holds a script back. Where a test claims that something was not asked for, it reads the
 * list of requests the sandbox has kept.
 */
import { readFileSync } from 'node:fs';
import type { Locator, Page } from '@playwright/test';
import { openingAddress } from '../../sandbox/pages/opened-links.ts';
import { hotelPage } from '../hotels/steps.ts';
import {
  allHasCome,
  button,
  logIn,
  loseNetwork,
  openCompanies,
  openLogin,
  pickCompany,
  signOut,
  textbox,
} from '../steps.ts';
import { expect, test } from '../test.ts';

const notice = (page: Page) => page.locator('orvo-network-notice');

test('what was loaded once is there before any answer, and stays without one', async ({ page, sandbox }) => {
  await page.goto('/');
  // Gives 0 until airlines and configuration are both stored, so that one number can be polled for
  // all three. The airports alone would not end the wait.
  const heldAirports = () =>
    page.evaluate(() => {
      const { airlines, airports, appConfig } = JSON.parse(localStorage.getItem('shared') ?? '{}');
      return airlines?.loaded && appConfig?.config ? Object.keys(airports.airports).length : 0;
    });
  await expect.poll(heldAirports).toBeGreaterThan(5000);

  // From here on requests fail, so the company can be picked only from what the browser has
  // stored.
  sandbox.nextAnswer('*', { unreachable: true, times: 1000 });
  await openLogin(page);
  await pickCompany(page, sandbox.members.ordinary.airline);
  expect(await heldAirports()).toBeGreaterThan(5000);
});

test('the first page waits for no configuration, and asks for no map', async ({ page, sandbox }) => {
  // This answer never comes. A start that waited for it would never show the button to log in.
  sandbox.nextAnswer('/api/v2/ffs_app_config_V2.json', { delay: Infinity });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
  expect(sandbox.requests.map(({ path }) => path)).not.toContain('/outside/mapkit.js');
});

test('without network the app stays, says so, and goes on with it', async ({ page, context, sandbox }) => {
  await openLogin(page);
  await pickCompany(page, sandbox.members.ordinary.airline);

  await loseNetwork(page);
  await expect(notice(page)).toContainText('No network connection available.');
  // The count is taken before the attempt and must be the same after it: without network the login
  // is refused without any request reaching the sandbox.
  const sent = sandbox.requests.length;
  await logIn(page, sandbox.members.ordinary);
  await expect(page.getByRole('alertdialog')).toContainText('Internet connection failure.');
  expect(sandbox.requests).toHaveLength(sent);
  await page.getByRole('button', { name: 'Try Again' }).click();

  await context.setOffline(false);
  await expect(notice(page)).toBeEmpty();
  await logIn(page, sandbox.members.ordinary);
  await expect(page).toHaveURL(/\/tabs\/home$/);
});

test.describe('for a member', () => {
  test.use({ member: 'ordinary' });

  test('the notice about the network covers neither page nor dialogue, and moves nothing that is read', async ({
    page,
    context,
  }) => {
    // A part without a box gives NaN, and each comparison with NaN fails. Something that is not
    // rendered can therefore not pass a check of its position.
    const top = async (part: Locator) => (await part.boundingBox())?.y ?? NaN;
    const room = page.getByRole('button', { name: 'Continue to Checkout' }).first();
    await page.goto(hotelPage('The Nine Larches'));
    await button(page, 'View Rooms').click();
    await expect(room).toBeInViewport({ ratio: 1 });
    // The position is taken only after this wait, since content that arrives later could move the
    // button and be mistaken for the work of the notice.
    await allHasCome(page);
    const before = await top(room);
    await context.setOffline(true);
    await expect(notice(page).getByRole('button')).toBeVisible();
    await expect.poll(async () => Math.abs((await top(room)) - before)).toBeLessThan(2);

    // The notice lies along the top edge, so its height is the line that the buttons of page and
    // dialogue must stay below. Once it is closed, the dialogue's button has to move above that
    // line again.
    const { height } = (await notice(page).boundingBox())!;
    expect(await top(button(page, 'Back'))).toBeGreaterThanOrEqual(height);
    await page.getByRole('button', { name: 'Photos' }).first().click();
    const close = page.locator('ion-modal').getByRole('button', { name: 'Close' });
    expect(await top(close)).toBeGreaterThanOrEqual(height);
    await notice(page).getByRole('button', { name: 'Close' }).click();
    await expect(notice(page)).toBeEmpty();
    expect(await top(close)).toBeLessThan(height);
  });
});

test('a link starts the app on its page, and leads there when the app runs', async ({ page, sandbox }) => {
  // The request goes straight to the sandbox and does not navigate the page. The first link is
  // opened before the app starts, the second while it runs, which are two different ways for a
  // link to arrive.
  const open = (link: string) => page.request.get(sandbox.url + openingAddress(link));
  await open('/login/invite?invited=true');
  await page.goto('/');
  await expect(textbox(page, 'Email')).toBeVisible();

  await page.locator('ion-segment-button', { hasText: 'Partners' }).click();
  // The list of companies lies open when the second link comes, so the app has to close it as well
  // as change the page.
  const search = await openCompanies(page);
  await expect(search).toBeVisible();
  await open('/password/new/friend?utm_source=mail');
  await expect(page.getByRole('heading', { name: 'Forgot Password' })).toBeVisible();
  await expect(search).toHaveCount(0);
});

test('the way back of the browser leaves nothing lying over the next page', async ({ page }) => {
  await openLogin(page);
  await expect(await openCompanies(page)).toBeFocused();
  await page.goBack();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Sign up for free' })).toBeVisible();
});

test('the way back of the browser leads a member neither to the login nor to the intro', async ({
  page,
  sandbox,
}) => {
  const home = page.getByRole('heading', { name: 'Search' });
  await openLogin(page);
  await logIn(page, sandbox.members.ordinary);
  await expect(home).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/\/tabs\/home$/);
  await expect(home).toBeVisible();

  // Who is kept from the home tab can leave the login.
  await page.getByRole('tab', { name: 'Profile' }).click();
  await signOut(page);
  await openLogin(page);
  // This member is stopped at the expired password and does not reach the home tab, so here the
  // way back has to lead out to the intro, unlike after the full login above.
  await logIn(page, sandbox.members.oldPassword);
  await expect(page.getByText('Expired Password')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Sign up for free' })).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a tap is answered at once, also before a slow line has brought what it opens', async ({ page }) => {
  const app = page.locator('ion-app');
  let bring = (): void => undefined;
  // A promise runs its function at once, so the real resolver is in place before the route below
  // can wait for it.
  const brought = new Promise<void>((end) => (bring = end));
  await page.route('**/chunk-*.js', async (route) => {
    // The name of a chunk does not tell what is in it, so its text is read from the build on disk.
    // Only code with the action sheet is held; the rest goes through without delay.
    const code = readFileSync(`dist${new URL(route.request().url()).pathname}`, 'utf8');
    if (code.includes('action-sheet-button')) await brought;
    await route.continue();
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Log In' }).click();
  await expect(app).toHaveClass(/fetching/);
  bring();
  await expect(page.getByRole('button', { name: 'Email or Employee' })).toBeVisible();
  await expect(app).not.toHaveClass(/fetching/);
  // Handlers may still be at work when the test ends, and their errors must not count against it.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});
