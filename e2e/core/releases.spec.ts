/*
 * Checks what a running app does when a new release has replaced the files it was loaded from.
 * Before each test a fresh copy of the build is made; a test loads the app from it, keeps one
 * component from being fetched, calls the release, and then opens what is missing. The order
 * matters: code that has been fetched before the release would open without asking the host at
 * all.
 */
import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { resolve } from 'node:path';
import type { Page } from '@playwright/test';
import { allHasCome, logIn, openCompanies, openLogin, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

const build = '.generated/released';
// All tests replace the same build.
test.describe.configure({ mode: 'default' });
test.use({ build, member: 'ordinary' });

test.beforeEach(() => {
  rmSync(build, { recursive: true, force: true });
  mkdirSync(build, { recursive: true });
  for (const entry of readdirSync('dist', { withFileTypes: true })) {
    // Directories are only linked, as the release renames nothing in them. Files are copied, so
    // that rewriting them leaves the original build untouched.
    if (entry.isDirectory()) symlinkSync(resolve('dist', entry.name), `${build}/${entry.name}`);
    else copyFileSync(`dist/${entry.name}`, `${build}/${entry.name}`);
  }
});

/** The next release: no file of code has its old name. */
function release(): void {
  const code = readdirSync(build).filter((file) => /\.(js|css|html)$/.test(file));
  // Turns "chunk-ABCD1234.js" into "chunk-ABCD1234-next.js". It is applied to file names and
  // contents alike, so the files of the new release still find each other, while index.html has no
  // such ending and keeps its name.
  const renamed = (text: string) => text.replace(/(-[\w-]{8})(?=\.(js|css)\b)/g, '$1-next');
  for (const file of code) {
    const text = readFileSync(`${build}/${file}`, 'utf8');
    rmSync(`${build}/${file}`);
    writeFileSync(`${build}/${renamed(file)}`, renamed(text));
  }
}

/** The file of a component cannot be had, and so nobody can have fetched it ahead. */
const hold = (page: Page, selector: string) =>
  page.route('**/chunk-*.js', (route) => {
    // The chunk is recognised by the component's selector in its compiled text. After a release an
    // old name has no file here any more, and such a request goes on to the host.
    const file = build + new URL(route.request().url()).pathname;
    const isHeld = existsSync(file) && readFileSync(file, 'utf8').includes(`selectors:[[\`${selector}\``);
    return isHeld ? route.abort() : route.continue();
  });

for (const host of ['404', 'index.html']) {
  test(`a page that is gone opens from the new release, where the host answers ${host}`, async ({ page }) => {
    await hold(page, 'orvo-profile');
    await page.goto('/tabs/home');
    await expect(page.getByRole('heading', { name: 'Search' })).toBeVisible();
    // From here on nothing is held, so the tab can fail only because of the release.
    await page.unrouteAll();
    if (host === 'index.html') {
      await page.route('**/*.js', async (route) => {
        const answer = await route.fetch();
        // Some hosts answer an unknown path with the start page and status 200. The import then
        // gets HTML in place of a script, which the app has to take for a missing file as well.
        if (answer.ok()) return route.fulfill({ response: answer });
        return route.fulfill({ contentType: 'text/html', path: `${build}/index.html` });
      });
    }
    release();
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page.getByText('Call Support')).toBeVisible();
    await expect(page).toHaveURL(/\/tabs\/profile$/);
    await page.goBack();
    await expect(page).toHaveURL(/\/tabs\/home$/);
    await expect(page.getByRole('heading', { name: 'Search' })).toBeVisible();
  });
}

test('a page that the new release lacks, too, is asked for once, and then by hand', async ({ page }) => {
  await hold(page, 'orvo-profile');
  await page.goto('/tabs/home');
  await expect(page.getByRole('heading', { name: 'Search' })).toBeVisible();
  release();
  // Counted after the first load, so 1 means that the app has started anew once by itself. The
  // component is still held in the new release; without a limit the app would go on reloading.
  let starts = 0;
  page.on('load', () => starts++);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Internet connection failure.');
  expect(starts).toBe(1);
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Try Again' }).click();
  await expect(page.getByText('Call Support')).toBeVisible();
});

test.describe('a visitor', () => {
  test.use({ member: undefined });

  test('does not get past the enrolment of a new device, though its dialogue is gone', async ({
    page,
    sandbox,
  }) => {
    await hold(page, 'enroll');
    await openLogin(page);
    await logIn(page, sandbox.members.newDevice);
    await expect(page.locator('ion-toast')).toContainText('Internet connection failure.');
    await expect(page.getByRole('button', { name: 'Sign up for free' })).toBeVisible();
    await expect(page).toHaveURL('/');
  });

  test('keeps what is typed when a dialogue is gone, until they reload the page', async ({ page }) => {
    const name = textbox(page, 'Email or Employee Number');
    await hold(page, 'airlines');
    await openLogin(page);
    // Everything but the held dialogue has to be there before the release, so that its chunk is
    // the one thing still to be fetched.
    await allHasCome(page);
    await page.unrouteAll();
    await name.fill('ines@post.example');
    release();
    const question = page.getByRole('alertdialog', { name: 'New Version' });
    await openCompanies(page);
    await question.getByRole('button', { name: 'Not Now' }).click();
    await expect(name).toHaveValue('ines@post.example');

    await openCompanies(page);
    await question.getByRole('button', { name: 'Reload' }).click();
    // An empty field proves that the page was really loaded anew.
    await expect(name).toHaveValue('');
    await expect(await openCompanies(page)).toBeVisible();
  });
});
