/*
 * Follows one rental from the home tab to its cancellation, in three steps that need each other:
 * the second books a car from the list the first has filtered, and the third cancels that
 * reservation. What the pages say about price, size and model is kept on the way and compared with
 * the checkout and the mail. The dates in both go back to `pickUp` and `dropOff`.
 */
import { day } from '../../sandbox/core/days.ts';
import { pickPlace } from '../hotels/steps.ts';
import { button, calendarDay, textbox, typeCard } from '../steps.ts';
import { expect, test } from '../test.ts';
import { tripCard } from '../trips/steps.ts';

test.use({ member: 'paysInEuros' });

const [pickUp, dropOff] = [day(30), day(34)];
/** "Tue, Feb 2" */
const shown = (date: string) =>
  new Date(`${date}T12:00`).toLocaleDateString('en', { weekday: 'short', month: 'short', day: 'numeric' });

test('a member finds a car that comes back elsewhere, pays it with a card, and cancels it', async ({
  page,
  sandbox,
}) => {
  const checkout = page.locator('orvo-car-checkout');
  const carsAtHand = page.locator('orvo-car-card');
  const [lisbon, porto] = ['Lisbon Airport', 'Francisco de Sá Carneiro Airport'];

  await test.step('from the home tab to the cars that are wanted', async () => {
    await page.goto('/');
    await page.locator('orvo-home-menu button', { hasText: 'Cars' }).click();
    await button(page, 'Pickup city address').click();
    await button(page, `${lisbon} (LIS)`).click();
    await calendarDay(page, 30).click();
    await calendarDay(page, 34).click();
    await button(page, 'Select Dates').click();
    await page.getByRole('checkbox', { name: 'Different dropoff location' }).click();
    await button(page, 'Drop off city address').click();
    await pickPlace(page, '(OPO)');
    await button(page, 'Search Cars').click();

    await button(page, 'Filter').click();
    await button(page, 'Larkfield Cars').click();
    await button(page, 'Automatic').click();
    await button(page, 'Update Search').click();
    await expect(page.locator('car-filters')).toHaveCount(0);
    await expect(carsAtHand.filter({ hasNotText: 'Larkfield Cars' })).toHaveCount(0);
  });

  await test.step('what the checkout says is booked, and nothing else', async () => {
    const price = await carsAtHand.first().locator('.cost b').innerText();
    await carsAtHand.first().click();
    // `shown` reads the dates at noon local time; a date without a time would be taken as UTC and
    // could slip to the day before.
    for (const text of [lisbon, porto, shown(pickUp), shown(dropOff), 'Larkfield Cars'])
      await expect(checkout).toContainText(text);
    await expect(checkout.locator('.sum')).toContainText('(EUR)');
    // The list shows whole amounts, the checkout exact ones: €187.40 loses its sign, is rounded to
    // 187 and has to equal the €187 of the list.
    expect(Math.round(Number((await checkout.locator('.sum b').innerText()).slice(1)))).toBe(
      Number(price.slice(1)),
    );
    // Size and model stand on lines of their own here, the size first; the mail names them the
    // other way round.
    const [size, model] = (await checkout.locator('car-summary-top').innerText()).split(/\n+/);
    const dollars = await checkout.locator('dl div', { hasText: '(in USD)' }).locator('dd').innerText();

    await button(page, 'Add Driver Details').click();
    // Typed key by key, as suggestions answer to typing; the one that is picked also fills in the
    // city.
    await page.getByRole('combobox', { name: 'Street Address' }).pressSequentially('12 Harb');
    await page.getByRole('option', { name: 'Boston, MA' }).click();
    await expect(textbox(page, 'City')).toHaveValue('Boston');
    await button(page, 'Update Driver').click();
    await checkout.getByRole('button', { name: 'Add Payment Details' }).last().click();
    await typeCard(page);
    await button(page, 'Book Now').click();

    // Has to come before the look into the outbox, which is read once and does not wait.
    await expect(page).toHaveURL(/itinerary;reservationId=\d+;fromCheckoutPage=true$/);
    const mail = sandbox.outbox.at(-1);
    // The whole text is compared line by line, so an additional line fails as well. The amount is
    // the one in dollars, although the sum above is in euros.
    expect(mail?.text.split('\n')).toEqual([
      `${model} (${size}) from Larkfield Cars`,
      `Pick-up: ${pickUp} 10:00, ${lisbon}`,
      `Return: ${dropOff} 10:00, ${porto}`,
      'Driver: Elsa Brandt',
      `Charged: ${dollars.slice(1)} USD (the card that ends in 0005)`,
    ]);
  });

  await test.step('the reservation stands after a reload, and among the trips, until it is cancelled', async () => {
    // A reload throws away what the app holds in memory, so the page has to get the reservation
    // anew.
    await page.reload();
    await expect(page.locator('car-itinerary')).toContainText(porto);
    await button(page, 'Back to Home').click();
    await page.getByRole('tab', { name: 'Trips' }).click();
    await page.getByRole('link', { name: 'Cars' }).click();
    await tripCard(page, 'Lisbon').click();
    await button(page, 'Cancel Reservation').click();
    await button(page, 'Yes').click();
    await expect(page).toHaveURL('/trips/cars');
    await expect(tripCard(page)).toHaveCount(0);
    expect(sandbox.outbox.at(-1)?.subject).toBe('Your car in Lisbon is cancelled');
  });
});
