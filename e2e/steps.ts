import type { Locator, Page } from '@playwright/test';
import { day } from '../sandbox/core/days.ts';
import { openingAddress } from '../sandbox/pages/opened-links.ts';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { expect } from './test.ts';

/** What members do in many journeys. */

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
export const checkbox = (page: Page, name: string) => page.getByRole('checkbox', { name });
export const textbox = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

export type Fields = Record<string, string | number>;

/** The address of a page with these parameters. */
export const address = (path: string, fields: Fields) =>
  [path, ...Object.entries(fields).map((field) => field.map(encodeURIComponent).join('='))].join(';');

/** Opens the field that asks for the company, and gives its search. */
export async function openCompanies(page: Page): Promise<Locator> {
  const company = page.getByRole('combobox', { name: 'Company' });
  // While one page gives way to another, both have the field.
  await expect(company).toHaveCount(1);
  // The field opens when it has its companies.
  await expect(page.locator('orvo-company-field ion-spinner')).toHaveCount(0);
  await company.click();
  return page.getByPlaceholder('Company name or code');
}

export async function pickCompany(page: Page, name: string): Promise<void> {
  const search = await openCompanies(page);
  await search.fill(name.replace(/ \(.*/, ''));
  await page.getByRole('button', { name }).click();
  // Until it has gone, it keeps the focus.
  await expect(search).toHaveCount(0);
}

/** Fills in the login form and sends it. */
export async function logIn(
  page: Page,
  { airline, username, password }: { airline: string; username: string; password: string },
): Promise<void> {
  await pickCompany(page, airline);
  await textbox(page, 'Email or Employee Number').fill(username);
  await textbox(page, 'Password').fill(password);
  await page.keyboard.press('Enter');
}

/** From the profile tab. */
export async function signOut(page: Page): Promise<void> {
  await page.getByText('Settings', { exact: true }).click();
  await page.getByText('Sign Out').click();
}

/** From the first page of the app to the login form. */
export async function openLogin(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByRole('button', { name: 'Email or Employee' }).click();
}

/** Types a new card for somebody whose name and address are known, and takes it. */
export async function typeCard(page: Page): Promise<void> {
  await textbox(page, 'Card Number').fill('378282246310005');
  await textbox(page, 'Expiration').fill('07/2098');
  await textbox(page, 'CVV').fill('8473');
  await page.getByRole('button', { name: 'Update Payment Method' }).click();
}

/** Types the code that was sent last into the boxes, or other digits, and sends it. */
export async function enterCode(page: Page, sandbox: Sandbox, digits?: string): Promise<void> {
  const sent = () => sandbox.outbox.at(-1)?.code;
  await expect.poll(sent).toBeTruthy();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expect(page.getByLabel('Digit 1 of 6')).toBeFocused();
  await page.keyboard.type(digits ?? sent() ?? '');
  await page.keyboard.press('Enter');
}

/** Opens the link of the last message to somebody, as their phone would, or a browser. */
export async function openMail(
  page: Page,
  sandbox: Sandbox,
  receiver: string,
  place: 'app' | 'browser' = 'app',
): Promise<void> {
  const mail = () => sandbox.outbox.findLast(({ to }) => to === receiver);
  await expect.poll(mail).toBeTruthy();
  const link = mail()?.link ?? '';
  if (place === 'app') await openLink(page, sandbox, link);
  else await page.goto(link);
}

/** Opens a link of the web site as a phone does: its page comes over the one that shows. */
export async function openLink(page: Page, sandbox: Sandbox, path: string): Promise<void> {
  await page.request.get(sandbox.url + openingAddress(path));
}

/** A day of the calendar that is open, so many days from now. */
export function calendarDay(page: Page, fromNow: number): Locator {
  const name = new Date(`${day(fromNow)}T12:00`).toLocaleDateString('en', {
    month: 'long',
    day: '2-digit',
    year: 'numeric',
  });
  return page.getByRole('gridcell').getByRole('button', { name });
}

/** For an answer of the sandbox that comes once `bring` is called. */
export function held() {
  let bring!: () => void;
  const after = new Promise<void>((resolve) => (bring = resolve));
  return { after, bring };
}

/** Reads an alert and answers it. */
export async function answerAlert(page: Page, text: string, button = 'OK'): Promise<void> {
  const alert = page.getByRole('alertdialog');
  await expect(alert).toContainText(text);
  await alert.getByRole('button', { name: button }).click();
  await expect(alert).toHaveCount(0);
}

/** From the home tab to another one and back: it asks for everything anew. */
export async function showHomeAgain(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'Trips' }).click();
  await expect(page).toHaveURL('/tabs/trips');
  await page.getByRole('tab', { name: 'Search' }).click();
}

/** Waits until nothing more is on its way: much comes behind the first page. */
export async function allHasCome(page: Page): Promise<void> {
  let sent = 0;
  let before: number;
  const count = () => void sent++;
  page.on('request', count);
  do {
    before = sent;
    // By the page's own clock: on a slow machine it works for long between two requests.
    await page.evaluate(async () => {
      for (let pause = 0; pause < 10; pause++)
        await new Promise((idle) => setTimeout(() => requestIdleCallback(idle), 100));
    });
  } while (sent !== before);
  page.off('request', count);
}

/** Once all has come that can be opened without one. */
export async function loseNetwork(page: Page): Promise<void> {
  await allHasCome(page);
  await page.context().setOffline(true);
}

/** Puts a page in the place of the one that shows, without starting the app anew. */
export async function followLink(page: Page, path: string): Promise<void> {
  await page.evaluate((url) => {
    history.pushState(null, '', url);
    dispatchEvent(new PopStateEvent('popstate'));
  }, path);
}

/** While one page gives way to another, both are there. */
export const onePageShows = (page: Page) =>
  expect(page.locator('.ion-page:not(.ion-page-hidden) ~ .ion-page:not(.ion-page-hidden)')).toHaveCount(0);

/** By the arrow of the page that shows, until that page has gone. While pages change, both have one. */
export async function goBack(page: Page): Promise<void> {
  const arrow = page.getByRole('button', { name: 'Back', exact: true });
  await expect(arrow).toHaveCount(1);
  const ofThisPage = await arrow.elementHandle();
  await ofThisPage?.click();
  await ofThisPage?.waitForElementState('hidden');
}

/** An overlay is in the page a moment before it shows, and no finger reaches it yet. */
const overlaysShow = (page: Page) => expect(page.locator('.overlay-hidden')).toHaveCount(0);

/** Presses the phone's own back button, which a browser lacks. The handler with the highest priority takes it. */
export async function pressBack(page: Page): Promise<void> {
  await overlaysShow(page);
  await page.evaluate(() => {
    type Handler = (next: () => void) => void;
    const handlers: [number, Handler][] = [];
    const register = (priority: number, handler: Handler) => void handlers.push([priority, handler]);
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    const highest = Math.max(...handlers.map(([priority]) => priority));
    handlers.findLast(([priority]) => priority === highest)?.[1](() => undefined);
  });
}

/** A finger pulls what shows at this height to the left. */
export const swipe = (page: Page, y: number) => drag(page, { x: 340, y }, { x: 40, y });

/** A finger pulls a list down, to have it loaded anew. */
export async function pullDown(page: Page): Promise<void> {
  // A list that has just come doesn't follow a finger yet.
  await page.locator('ion-refresher.refresher-native:visible').waitFor();
  await drag(page, { x: 200, y: 200 }, { x: 200, y: 700 });
}

interface Point {
  x: number;
  y: number;
}

/** A finger moves along a line. Something may happen between its touch and its way. */
export async function drag(
  page: Page,
  from: Point,
  to: Point,
  meanwhile?: () => Promise<unknown>,
): Promise<void> {
  await overlaysShow(page);
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', from);
  await meanwhile?.();
  for (let part = 1; part <= 15; part++) {
    const along = (start: number, end: number) => start + ((end - start) * part) / 15;
    await touch('touchMove', { x: along(from.x, to.x), y: along(from.y, to.y) });
    // The kit follows it once a frame.
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  await touch('touchEnd');
}
