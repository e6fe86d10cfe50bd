/*
 * Checks the forms on the way to a gift card: the amount, the recipient and the personal message,
 * with their keyboard handling, their error texts and their limits. What is entered goes from a
 * dialogue back to the checkout, which shows it and hands it over again when the dialogue is
 * reopened. Another group switches gift cards off in the sandbox, before or after the page has
 * opened, and expects to end at the credits. The last test measures the same pages on the smallest
 * phone.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { button, held, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

test.use({ member: 'ordinary' });

const choice = '/profile/purchase-virtual-gift-card';
const checkout = '/profile/checkout-virtual-gift-card;amount=150';
const dialogue = (page: Page) => page.locator('ion-modal');

/**
 * Goes by presses from the profile, so that the profile is the entry behind the credits in the
 * history. The test that goes back relies on this.
 */
async function openRewards(page: Page): Promise<void> {
  await page.goto('/tabs/profile');
  await page.getByText('Member Rewards').click();
}

test('a member chooses an amount, says for whom and writes some words, all by keyboard', async ({ page }) => {
  await page.goto(choice);
  const amounts = page.getByRole('button', { name: 'Buy Now' });
  // Compares all the buttons in their order. Counting from zero, number 2 is the $150 that the
  // address of the checkout carries.
  await expect(amounts).toHaveText([/^ *\$50/, /\$100/, /\$150/, /\$200/, /\$250/, /\$300/]);
  await expectToFit(page);
  await amounts.nth(2).press('Enter');
  await expect(page).toHaveURL(checkout);

  const recipient = page.locator('virtual-gift-card-recipient');
  await expect(recipient).toHaveText("Who's Receiving the Gift Card?");
  await recipient.getByRole('button').press('Enter');
  await expect(textbox(page, 'Full Name')).toBeFocused();
  // Sending the empty form must name both fields and leave the focus in the first one, because the
  // typing that follows doesn't click anywhere.
  await page.keyboard.press('Enter');
  await expect(dialogue(page).getByRole('alert')).toHaveText([/^ *Full Name Please/, /^ *Email Please/]);
  await page.keyboard.type(' Rui  Moreau ');
  await page.keyboard.press('Tab');
  await page.keyboard.type('rui.friends.example');
  await page.keyboard.press('Enter');
  await expect(dialogue(page).getByRole('alert')).toHaveText(/^ *Email .*missing/);
  await textbox(page, 'Email').fill('rui@friends.example');
  await page.keyboard.press('Enter');
  await expect(dialogue(page)).toHaveCount(0);
  await expect(recipient.locator('b')).toHaveText('Rui Moreau');
  await expect(recipient.locator('small')).toHaveText('rui@friends.example');

  // What is left by "Close" was never said.
  await recipient.getByRole('button').press('Enter');
  // The field gives the name back exactly as it was typed, spaces included.
  await expect(textbox(page, 'Full Name')).toHaveValue(' Rui  Moreau ');
  await textbox(page, 'Full Name').fill('Ana');
  await page.keyboard.press('Escape');
  await expect(dialogue(page)).toHaveCount(0);
  await expect(recipient).toContainText('Moreau');

  const message = page.locator('virtual-gift-card-message');
  await expect(message).toHaveText('Add a Personal Message?');
  await message.getByRole('button').press('Enter');
  await expect(textbox(page, 'Personal Message')).toBeFocused();
  // An empty message is refused with a text of its own, and the dialogue stays open for another
  // try.
  await button(page, 'Add Personal Message').press('Enter');
  await expect(dialogue(page).getByRole('alert')).toHaveText(/^ *Personal Message Please/);
  await textbox(page, 'Personal Message').fill('Boa viagem!');
  await button(page, 'Add Personal Message').press('Enter');
  await expect(message).toHaveText('Personal Message Added');
  await message.getByRole('button').press('Enter');
  await expect(textbox(page, 'Personal Message')).toHaveValue('Boa viagem!');
});

test('the message takes 350 characters, and counts what is left', async ({ page }) => {
  await page.goto(checkout);
  await page.locator('virtual-gift-card-message button').click();
  const field = textbox(page, 'Personal Message');
  const left = page.locator('virtual-gift-card-message-form form > p');
  // What is left is 350 minus the letters: 350 - 199 = 151. The pairs 199/200 and 299/300 stand on
  // both sides of the points where the class changes.
  for (const [letters, rest, colour] of [
    [199, '151', 'short'],
    [200, '150', 'medium'],
    [299, '51', 'medium'],
    [300, '50', 'long'],
  ] as const) {
    await field.fill('a'.repeat(letters));
    await expect(left).toHaveText(rest);
    await expect(left).toHaveClass(new RegExp(colour));
  }

  // An emoji counts for as many as the API gets.
  await field.fill('a'.repeat(347));
  await field.press('End');
  await page.keyboard.type('\n');
  // The 347 letters and the line break make 348, and the emoji takes two UTF-16 units, which fills
  // the 350. The "b" inserted together with it no longer fits and is cut off.
  await page.keyboard.insertText('🎁b');
  await expect(left).toHaveText('0');
  await expect(field).toHaveValue(`${'a'.repeat(347)}\n🎁`);
});

test.describe('where gift cards are switched off', () => {
  test.beforeEach(({ sandbox }) => {
    // Changed in the sandbox before the test loads a page, so the app gets the switched-off value
    // whenever it asks for its configuration.
    sandbox.world.core.configuration.app['virtual_gift_card_enabled'] = '0';
  });

  test('their page closes at once, and "back" does not open it again', async ({ page }) => {
    await openRewards(page);
    // The wait begins before the press, because the page closes at once and its address could be
    // gone before a later wait looks at it.
    const opened = page.waitForURL(choice);
    await page.getByText('Purchase Gift Card').click();
    await opened;
    await expect(page).toHaveURL('/profile/credits');
    // If the closed page had stayed in the history, going back would open it again, and it would
    // close once more instead of reaching the profile.
    await page.goBack();
    await expect(page).toHaveURL('/tabs/profile');
  });

  for (const address of [choice, checkout]) {
    test(`${address} leads to the rewards, also where the app hears of it late`, async ({
      page,
      sandbox,
    }) => {
      // While this answer is held, the app doesn't know that gift cards are off and lets the
      // member go on. The whole object is passed on; its bring() later releases the answer.
      const configuration = held();
      sandbox.nextAnswer('GET /api/v2/ffs_app_config_V2.json', configuration);
      await page.goto(address);
      if (address === choice) await expect(button(page, '$50 Buy Now')).toBeVisible();
      else {
        // Leaves a dialogue open and half filled, to see that it disappears together with its page
        // when the configuration arrives.
        await page.locator('virtual-gift-card-recipient button').click();
        await textbox(page, 'Full Name').fill('Rui');
      }
      configuration.bring();
      await expect(page).toHaveURL('/profile/credits');
      await expect(dialogue(page)).toHaveCount(0);
      await expect(page.getByText('Redeem Credit Codes')).toBeVisible();
    });
  }
});

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('all of it fits the smallest phone', async ({ page }) => {
    await page.goto(choice);
    await expect(page.getByRole('button', { name: 'Купить' })).toHaveCount(6);
    await expectToFit(page);
    await page.goto(checkout);
    for (const step of ['recipient', 'message']) {
      await page.locator(`virtual-gift-card-${step} button`).click();
      // The focus in the field shows that the dialogue has opened before it is measured.
      await expect(dialogue(page).getByRole('textbox').first()).toBeFocused();
      await expectToFit(page, dialogue(page));
      await page.keyboard.press('Escape');
      await expect(dialogue(page)).toHaveCount(0);
    }
  });
});
