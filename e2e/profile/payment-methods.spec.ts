/*
 * Takes the member's list of cards through adding, a change of default and removal, with a failure
 * before some of the steps, and reads the result from the headings and cards in their order on the
 * page. Each test opens the settings, and new cards are typed by `typeNewCard`, which leaves the
 * form filled but not sent. The sandbox's outbox shows how many codes the member had to enter.
 */
import type { Page } from '@playwright/test';
import { answerAlert, button, enterCode, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'ordinary' });

const CARDS = '/profile/payment_methods.json';
const dialogue = (page: Page) => page.locator('orvo-payment-methods');
/** The headings and the cards under them. */
const expectCards = (page: Page, ...rows: RegExp[]) =>
  expect(dialogue(page).locator('h2, payment-type-card')).toHaveText(rows);
const card = (page: Page, digits: string) => dialogue(page).locator('payment-type-card', { hasText: digits });

async function open(page: Page): Promise<void> {
  await page.goto('/profile/settings');
  await page.getByText('Payment Methods', { exact: true }).click();
}

async function typeNewCard(page: Page): Promise<void> {
  await button(page, 'Add New Card').click();
  // The details are partly text boxes and partly comboboxes, so the locator accepts either kind
  // under the same name.
  const field = (name: string) => textbox(page, name).or(page.getByRole('combobox', { name, exact: true }));
  const details = {
    'First Name': 'Ines',
    'Last Name': 'Moreau',
    'Card Number': '4111111111111111',
    Expiration: '12/2039',
    CVV: '123',
    'Street Address': '4 Quay Road',
    City: 'Boston',
    'Zip Code': '02110',
  };
  for (const [name, value] of Object.entries(details)) await field(name).fill(value);
  await field('State').selectOption('Massachusetts');
}

test('cards are added, made the default and removed, after one code and whatever goes wrong', async ({
  page,
  sandbox,
}) => {
  await open(page);
  await expectCards(page, /Primary Card/, /1881/, /Expired Payment Method/, /4444/);

  await typeNewCard(page);
  // The code is accepted but the request then fails to get through. The second press has to send
  // the card without asking for another code.
  sandbox.nextAnswer(`POST ${CARDS}`, { unreachable: true });
  await button(page, 'Update Payment Method').click();
  await button(page, 'Email').click();
  await enterCode(page, sandbox);
  await answerAlert(page, '', 'Ok');
  await button(page, 'Update Payment Method').click();
  await expectCards(
    page,
    /Primary Card/,
    /1881/,
    /Additional Cards/,
    /1111/,
    /Expired Payment Method/,
    /4444/,
  );
  // With three cards stored the button is gone; it has to be back further down, once 4444 is
  // removed and two are left.
  await expect(button(page, 'Add New Card')).toHaveCount(0);

  // A locator looks its element up at each use, so the same one serves for the refused try and for
  // the next.
  const setDefault = card(page, '1111').getByRole('button', { name: 'Set Default' });
  sandbox.nextAnswer(`PATCH ${CARDS}`, { status: 422 });
  await setDefault.click();
  await answerAlert(page, 'told to refuse', 'Ok');
  // The primary card has no such button, so its absence on 1881 shows that the refusal left the
  // default as it was.
  await expect(card(page, '1881').getByRole('button', { name: 'Set Default' })).toHaveCount(0);
  await setDefault.click();
  await expectCards(
    page,
    /Primary Card/,
    /1111/,
    /Additional Cards/,
    /1881/,
    /Expired Payment Method/,
    /4444/,
  );

  await card(page, '4444').getByRole('button', { name: 'Remove' }).click();
  await answerAlert(page, 'Are you sure', 'Yes');
  await expectCards(page, /Primary Card/, /1111/, /Additional Cards/, /1881/);
  await expect(button(page, 'Add New Card')).toBeVisible();
  // One code covers all three changes: the new card, the new default and the removal.
  expect(sandbox.outbox.filter(({ code }) => code)).toHaveLength(1);
});

test('a card whose answer got lost is in the list', async ({ page, sandbox }) => {
  await open(page);
  await typeNewCard(page);
  // The sandbox stores the card but its answer never arrives, so the list has to show a card that
  // the page was never told about.
  sandbox.nextAnswer(`POST ${CARDS}`, { lost: true });
  await button(page, 'Update Payment Method').click();
  await button(page, 'Email').click();
  await enterCode(page, sandbox);
  await answerAlert(page, 'Please check before you try again', 'Ok');
  // Several buttons may match, and a click needs exactly one.
  await button(page, 'Close').last().click();
  await expect(card(page, '1111')).toBeVisible();
});
