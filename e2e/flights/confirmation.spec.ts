/*
 * Walks through the checkout's confirmation step: the addresses and the phone, the conditions
 * shown to partner staff, and the mail that goes out after booking. Three tests jump straight to
 * the checkout with openCheckout, while the invited member goes through search, list and flight
 * first. The member is set per describe block, because the page and the sandbox start out with it.
 */
import { expectToFit } from '../barriers.ts';
import { button, checkbox, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { book, flying, openCheckout, openFlight, pickRoute, searchFlights, selectFlight } from './steps.ts';

const email = 'Send confirmation email to:';
const copy = 'Send email copy to:';

test.describe('an employee', () => {
  test.use({ member: 'ordinary' });

  test('is led to what is wrong with an address or the phone', async ({ page }) => {
    await openCheckout(page, 'LIS JFK', 'NV1288');
    // The order counts: the button's label names the problem still open, so a field must be put
    // right before the next row runs. The copy row is mended with an empty text, since that
    // address may be left out, but not half typed.
    for (const [field, wrong, text, right] of [
      [email, '', 'Complete Email Address', 'ines@home.example'],
      [copy, 'theo@home', 'Enter a valid format', ''],
      ['Phone Number', '', 'Complete Phone Number', '(617) 555-0101'],
    ]) {
      await textbox(page, field).fill(wrong);
      await button(page, text).click();
      await expect(textbox(page, field)).toBeFocused();
      await expect(textbox(page, field)).toHaveAccessibleDescription(/\w/);
      await textbox(page, field).fill(right);
    }
    await expect(button(page, 'Complete Booking')).toBeVisible();
  });
});

test.describe('an employee of a partner airline', () => {
  test.use({ member: 'partner' });

  test('reads its conditions and the terms, and cannot change the address', async ({ page, sandbox }) => {
    await openCheckout(page, 'JFK LHR', 'NV952', 'ticketing', flying(sandbox, 'partner'));
    await expect(page.getByText('may book personal travel only')).toBeVisible();
    await expect(page.getByText('Fees are non-refundable')).toBeVisible();
    await expect(textbox(page, email)).not.toBeEditable();
    await button(page, 'terms and conditions').click();
    await expect(page.getByText('apply to every booking')).toBeVisible();
  });
});

test.describe('an invited member', () => {
  test.use({ member: 'friendWithFlights' });

  test('gets the confirmation at the address that they type', async ({ page, sandbox }) => {
    await page.goto('/flights/search/ticketing');
    await pickRoute(page, 'LIS', 'JFK', 20);
    await checkbox(page, 'Lena Moreau').click();
    await searchFlights(page);
    await openFlight(page, 'NV1288');
    await selectFlight(page);
    // The member's own address has to be there first; otherwise the mail to the typed one would
    // not prove that typing replaces it.
    await expect(textbox(page, email)).toHaveValue(sandbox.members.friendWithFlights.email);
    await textbox(page, email).fill('lena@work.example');
    await book(page);
    // Polled because the mail may come after the booking, and an empty outbox gives undefined here
    // instead of an error.
    await expect.poll(() => sandbox.outbox.at(-1)?.to).toBe('lena@work.example');
  });
});

test.describe('on a small phone in Russian', () => {
  test.use({ member: 'partner', ...smallPhoneInRussian });

  test('all of it fits', async ({ page, sandbox }) => {
    await openCheckout(page, 'JFK LHR', 'NV952', 'ticketing', flying(sandbox, 'partner'));
    await expectToFit(page, page.locator('confirmation'));
  });
});
