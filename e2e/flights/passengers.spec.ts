/*
 * Fills in the passports of friends at the checkout and checks what is demanded, what is kept and
 * what fits on the screen. openWith puts passengers of chosen relations into the checkout, and
 * both tests then work in the dialogue that asks for their details. The first follows one
 * passenger up to the mail about the booking, the second only opens the form for four of them and
 * measures it.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { expectToFit } from '../barriers.ts';
import { button, checkbox, pressBack, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { book, fillPassport, flying, isBooked, openCheckout } from './steps.ts';

const dialogue = (page: Page) => page.locator('orvo-flight-passengers');

test.describe('on a flight that asks friends for their passports', () => {
  test.use({ member: 'takesFriends' });

  /** Relations: 10 and 12 are buddies, 11 a companion, 13 a friend. */
  const openWith = (page: Page, sandbox: Sandbox, ...relations: number[]) =>
    openCheckout(page, 'JFK LHR', 'NV954', 'ticketing', {
      ...flying(sandbox, 'takesFriends'),
      special_passengers: relations.map((relationshipId) => ({
        first_name: 'Zoë',
        last_name: `Lima${'i'.repeat(relationshipId - 9)}`,
        relationshipId,
      })),
    });

  test('whatever is missing is named, and nothing counts before "Update"', async ({ page, sandbox }) => {
    await openWith(page, sandbox, 11);
    await button(page, 'Add Passenger Details').last().click();
    await button(page, 'Update').click();
    // An incomplete form stays open and puts the focus on a field that has to be filled in.
    await expect(page.getByRole('combobox', { name: 'Date of birth' }).last()).toBeFocused();
    // The name comes from the booking as "Zoë", whose last letter lies outside A to Z, so it is
    // refused until fill writes "Zoe".
    await expect(dialogue(page)).toContainText('First Name can only contain the letters A to Z and spaces');
    await expectToFit(page, dialogue(page));

    const fill = async () => {
      await fillPassport(page, 'Zoë');
      await textbox(page, 'First Name').fill('Zoe');
      const nationality = page.getByRole('combobox', { name: 'Nationality', exact: true });
      await nationality.selectOption('Portugal');
    };
    await fill();
    // Leaving with the back button drops the draft, which is why the passport number is empty
    // below and everything is filled in a second time.
    await pressBack(page);
    await button(page, 'Add Passenger Details').last().click();
    await expect(textbox(page, 'Passport Number')).toHaveValue('');
    await fill();
    await button(page, 'Update').click();

    await checkbox(page, 'Cash').click();
    await book(page);
    await isBooked(page);
    // Relation 11 makes the last name end in 11 - 9 = 2 more letters, "Limaii". The mail keeps the
    // "ë" of the booking, though the passport says "Zoe".
    expect(sandbox.outbox.at(-1)?.text).toContain('Zoë Limaii');
  });

  test.describe('on a small phone in Russian', () => {
    test.use(smallPhoneInRussian);

    test('all four kinds of them are asked', async ({ page, sandbox }) => {
      await openWith(page, sandbox, 10, 11, 12, 13);
      await page.locator('button.step').first().click();
      // The count of select boxes below is 4 × 3 countries + 2 nationalities = 14.
      await expect(dialogue(page).getByRole('group')).toHaveCount(5);
      // Each has three countries on the passport, and two tell a nationality.
      await expect(dialogue(page).getByRole('combobox').and(page.locator('select'))).toHaveCount(14);
      await button(page, 'Обновить').click();
      await expectToFit(page, dialogue(page));
    });
  });
});
