/*
 * Follows one price through the checkout and expects the same amount in the summary, its
 * breakdown, the price change, the mail and the balance of credits. A table gives each case its
 * member, address and amounts, and the loop below turns each into a test. The slide brings up a
 * changed price, so `due` holds until then and `newDue` from then on. A last test checks that the
 * breakdown and the detail of a single item fit a small phone.
 */
import type { SampleName } from '../../sandbox/account/sample-members.ts';
import { expectToFit } from '../barriers.ts';
import { storeSession } from '../stored-session.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { addTraveler, hotelCheckout, insure, reservation, slideToBook } from './steps.ts';

interface Case {
  member: SampleName;
  address: string;
  insurance: string;
  /** What remains of the credits, and how many dollars that is. */
  credits: [string, number];
  /** Before the price changes. */
  due: string;
  /**
   * After the price has changed. Credits can absorb the rise, so this may equal `due`, as in the
   * last case.
   */
  newDue: string;
  /** What the mail says of the charge. */
  charge: string;
}

/**
 * The amounts hang together. In the first case a room of $472.00 less $125.00 in credits plus
 * $49.00 of insurance is $396.00, and a rise of $23.60 makes it $419.60. In the last case the same
 * rise comes out of the credits: 4,528.00 - 23.60 = 4,504.40.
 */
const cases: [string, Case][] = [
  [
    'a room in dollars',
    {
      member: 'ordinary',
      address: hotelCheckout('Hotel Ribeira Nova'),
      insurance: '$49.00',
      credits: ['$0.00 Remaining', 0],
      due: '$396.00',
      newDue: '$419.60',
      charge: 'Charged today: 419.60 USD',
    },
  ],
  [
    'two rooms in euros',
    {
      member: 'paysInEurosByVisa',
      address: hotelCheckout('The Nine Larches', { rooms: 2, 'guests[]': '2|1,5' }),
      insurance: '€44.10',
      credits: ['€0.00 Remaining', 0],
      due: '€874.47',
      newDue: '€918.79',
      charge: 'Charged today: 918.79 EUR',
    },
  ],
  [
    'a room that credits pay whole',
    {
      member: 'livesAbroad',
      address: hotelCheckout('Hotel Ribeira Nova'),
      insurance: '',
      credits: ['$4,528.00 Remaining', 4504.4],
      due: '$0.00',
      newDue: '$0.00',
      charge: 'Charged today: 0.00 USD',
    },
  ],
];

for (const [name, { member, address, insurance, credits, due, newDue, charge }] of cases) {
  test(`${name} costs the same wherever its price stands`, async ({ page, context, sandbox }) => {
    const { account, rewards } = sandbox.world;
    const who = account.members.sample[member];
    await storeSession(context, sandbox, member, 'Pricechange');
    await page.goto(address);
    await expect(page.locator('credits small')).toHaveText(credits[0]);
    // The insurance is part of `due`, so it has to be chosen before the sum is read. The amount is
    // checked only once both travelers are on the list.
    if (insurance) {
      await insure(page, 'Inês');
      await page.getByRole('button', { name: 'Add More Travelers' }).click();
      await addTraveler(page, 'Rui');
      await expect(page.locator('orvo-travelers-list dd')).toHaveText(insurance);
    }
    const summary = page.locator('hotel-checkout-summary .sum');
    await expect(summary).toContainText(due);
    await summary.click();
    const detail = page.locator('hotel-price-details');
    await expect(detail.locator('.total').first()).toContainText(due);
    // The breakdown is a dialogue over the page and has to go before the slider can be used.
    await detail.getByRole('button', { name: 'Close' }).click();

    await slideToBook(page);
    const change = page.locator('checkout-price-change');
    await expect(change.locator('.sum')).toContainText(newDue);
    await change.getByRole('button', { name: 'Show Full Price Breakdown' }).click();
    // A list asks for exactly two cells in this order, the old sum and then the new one.
    await expect(change.locator('tfoot td')).toHaveText([due, newDue]);
    await change.getByRole('button', { name: 'Book New Rate Now' }).click();
    await expect(reservation(page)).toBeVisible();
    // The newest mail is the one for this booking, as nothing else is booked in the test.
    expect(sandbox.outbox.at(-1)?.text).toContain(charge);
    // Read from the sandbox's own account and not from the page, so it shows what was really
    // taken.
    expect(rewards.credits.balance(who)).toBe(credits[1]);
  });
}

test.describe('on a small phone in Russian', () => {
  test.use({ ...smallPhoneInRussian, member: 'ordinary' });

  test('the rate detail fits, and everybody can use it', async ({ page }) => {
    await page.goto(hotelCheckout('Hotel Ribeira Nova', { rooms: 2, 'guests[]': '2|2' }, 3));
    await page.locator('hotel-checkout-summary .sum').click();
    // Both dialogues are `ion-modal` elements, so each is told apart by the component it holds.
    const detail = page.locator('ion-modal', { has: page.locator('hotel-price-details') });
    await expectToFit(page, detail);
    // The button is known by the dollar sign in its name, which does not depend on the language.
    // Exactly one may match, or the click fails.
    await detail.getByRole('button', { name: /\$/ }).click();
    await expectToFit(page, page.locator('ion-modal', { has: page.locator('price-item-details') }));
  });
});
