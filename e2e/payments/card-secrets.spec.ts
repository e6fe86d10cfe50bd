/* eslint-disable no-console */
import type { Page } from '@playwright/test';
import { enterCode, textbox } from '../steps.ts';
import { stored, unsealed } from '../storage.ts';
import { expect, test } from '../test.ts';

// The gallery opens the forms, and logs every action with the state before and after it.
test.use({ build: '.generated/gallery' });

/**
 * Declared for the compiler only; `keepLog` creates the array in the page.
 */
declare global {
  interface Window {
    /** What went to the console since the page was loaded, line by line. */
    logged: unknown[][];
  }
}

/**
 * Runs inside the page before its own scripts, so it may use nothing from this module. It starts
 * again with an empty list on every load, which is what lets `restored` look at the reloaded page
 * alone. The original methods are still called.
 */
const keepLog = () => {
  window.logged = [];
  for (const method of ['debug', 'error', 'groupCollapsed', 'info', 'log', 'warn'] as const) {
    const write = console[method];
    console[method] = (...line: unknown[]) => {
      window.logged.push(line);
      write(...line);
    };
  }
};

/** Which of the secrets the browser keeps in the clear, or has written to its console. */
async function leaked(page: Page, secrets: string[]): Promise<string[]> {
  const kept = await stored(page);
  const logged = await page.evaluate((texts) => {
    // The kit's warnings bring the element along.
    const plain = (_name: string, value: unknown) => (value instanceof Element ? value.outerHTML : value);
    // Each line becomes JSON, so a string value in it begins with a quotation mark. The search for
    // the CVV below relies on that.
    const lines = window.logged.map((line) => JSON.stringify(line, plain));
    return texts.filter((text) => lines.some((line) => line.includes(text)));
  }, secrets);
  // A secret found in both places is listed twice; an empty array means that neither holds any.
  return [...secrets.filter((text) => kept.includes(text)), ...logged];
}

/** The kinds of cards that the store held before the first action about them. */
const restored = (page: Page) =>
  page.evaluate(() => {
    const first = window.logged.findIndex(([text]) => String(text).startsWith('[Payment Methods]'));
    // The line after the action's title carries the state before it as its second entry. A change
    // in the logger's order of lines would break this.
    const state = window.logged[first + 1][1] as {
      shared: { paymentMethods: { paymentMethods: { payment_method_id: string }[] } };
    };
    return state.shared.paymentMethods.paymentMethods.map(({ payment_method_id }) => payment_method_id);
  });

test('cards are there after a restart, and the browser shows nobody their numbers, codes and tokens', async ({
  page,
  sandbox,
}) => {
  const { account, payments } = sandbox.world;
  // Read anew at each call, as the number of cards grows during the test.
  const cards = () => payments.cards.of(account.members.sample.ordinary);
  // Two years ahead, so that the typed dates never expire.
  const year = new Date().getFullYear() + 2;
  const submit = () => page.getByRole('button', { name: 'Update Payment Method' }).click();
  const form = page.locator('payment-form');

  await page.addInitScript(keepLog);
  await page.goto('/');
  await page.getByRole('button', { name: 'Profile: add a card' }).click();
  // The gallery itself has one too.
  await form.getByRole('textbox', { name: 'First Name' }).fill('Ana');
  await textbox(page, 'Last Name').fill('Silva');
  await textbox(page, 'Card Number').fill('378282246310005');
  await textbox(page, 'Expiration').fill(`07/${year}`);
  await textbox(page, 'CVV').fill('8473');
  await page.getByRole('combobox', { name: 'Street Address' }).fill('1 Main St');
  await textbox(page, 'City').fill('Boston');
  await textbox(page, 'Zip Code').fill('02110');
  await page.getByRole('combobox', { name: 'Country' }).selectOption('US');
  await page.getByRole('combobox', { name: 'State' }).selectOption('MA');
  await submit();
  await page.getByRole('button', { name: 'Email', exact: true }).click();
  await enterCode(page, sandbox);
  await expect(form).toHaveCount(0);
  // The member starts with three cards; the new one makes four.
  expect(cards()).toHaveLength(4);

  const pay = async (host: string, card: string) => {
    await page.getByRole('button', { name: host, exact: true }).click();
    await page.locator('orvo-payment-selection').getByRole('button', { name: card }).click();
  };
  // This card needs a new date before it can pay, so the form opens; the card ending in 1881 is
  // taken at once.
  await pay('Hotel checkout', '4444');
  await textbox(page, 'Expiration').fill(`08/${year}`);
  await submit();
  await expect(form).toHaveCount(0);
  await pay('Token purchase', '1881');
  await expect(page.locator('orvo-payment-selection')).toHaveCount(0);

  // Gathered only now, so that the token of the new card is among them. The number is sought both
  // plain and in the groups the form shows. The CVV is sought with its opening quotation mark, as
  // four bare digits could turn up inside some other number.
  const secrets = ['378282246310005', '3782 822463 10005', '"8473', ...cards().map(({ token }) => token)];
  // That page takes no corporate cards.
  const own = JSON.parse(JSON.stringify(cards().filter((card) => !card.is_business)));
  const kept = async () => (await unsealed(page)).paymentMethods.paymentMethods;
  // Polled, because the page may write its storage a little later than it closes the selection.
  // Searching for leaks before that would prove nothing.
  await expect.poll(kept).toEqual(own);
  expect(await leaked(page, secrets)).toEqual([]);

  await page.reload();
  await expect(page.getByRole('button', { name: 'Token purchase' })).toBeVisible();
  // The cards are already in the state before the first payment action, so they come from storage
  // and not from a new request. The corporate card is absent.
  expect(await restored(page)).toEqual(['visa', 'mc', 'amex']);
  expect(await leaked(page, secrets)).toEqual([]);
});
