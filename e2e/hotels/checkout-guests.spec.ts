/*
 * Books hotel rooms for several guests and checks who ends up in the reservation, who gets an
 * invitation and whether the forms fit a small screen. The tests act through the checkout page and
 * then compare it with the requests and the mails that the sandbox has kept. Members, features and
 * sessions have to be prepared before the checkout opens.
 */
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, textbox } from '../steps.ts';
import { storeSession } from '../stored-session.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelCheckout, reservation, slideToBook } from './steps.ts';

test('what two rooms still need is asked for step by step, and all of it is booked', async ({
  page,
  context,
  sandbox,
}) => {
  // A member without a card, and now without a phone, whom nobody has asked for one.
  const { friend } = sandbox.world.account.members.sample;
  friend.record.account.homePhone = '';
  friend.featureNames = [];
  await storeSession(context, sandbox, 'friend');
  // Begins to listen before the page opens, since the answer could otherwise come before anybody
  // waits for it.
  const countries = page.waitForResponse(/countries.json/);
  await page.goto(hotelCheckout('Hotel Ribeira Nova', { rooms: 2, 'guests[]': '2,5|1' }, 2));
  // One button leads through all the steps, and its text names what is still missing. The test
  // reads that text before each click to know where it stands.
  const next = page.locator('orvo-hotel-checkout ion-footer ion-button');

  await expect(next).toHaveText('Add Guest Details');
  // The field of the phone stands once they are there.
  await countries;
  await next.click();
  await expect(textbox(page, 'Phone Number')).toBeFocused();
  await page.keyboard.type('6175550142');
  // The last of these fields belongs to the second room. Its family name is not typed, yet the
  // reservation is expected to carry Moreau.
  await textbox(page, 'First Name').last().fill('Ada');
  await button(page, 'Update Guests').click();

  await expect(next).toHaveText('Add Payment Details');
  await next.click();
  await button(page, 'Use New Card').click();
  await textbox(page, 'First Name').fill('Rui');
  await textbox(page, 'Last Name').fill('Moreau');
  await textbox(page, 'Card Number').fill('4111111111111111');
  await textbox(page, 'Expiration').fill('12/39');
  await textbox(page, 'CVV').fill('123');
  await page.getByRole('combobox', { name: 'Street Address' }).fill('4 Quay Road');
  await textbox(page, 'City').fill('Boston');
  await textbox(page, 'Zip Code').fill('02110');
  await page.getByRole('combobox', { name: 'State' }).selectOption('Massachusetts');
  await button(page, 'Update Payment Method').click();

  await expect(next).toHaveText('Agree to Rate Conditions');
  await page.getByRole('checkbox', { name: 'non-refundable' }).click();
  await slideToBook(page);

  await expect(reservation(page)).toBeVisible();
  const request = sandbox.requests.find(({ path }) => path.endsWith('/reservations.json'));
  // The typed 6175550142 is sent as country, area and number: '1|617|5550142'. The guests '2,5|1'
  // have become two adults with a child of five, and one adult alone.
  expect(request?.body).toMatchObject({
    acceptNonRefundable: true,
    payment_info: { phone_number: '1|617|5550142' },
    room_occupancies: [
      { adults: 2, children: [5], first_name: 'Rui', last_name: 'Moreau' },
      { adults: 1, children: [], first_name: 'Ada', last_name: 'Moreau' },
    ],
  });
});

test.describe(() => {
  test.use({ member: 'ordinary' });

  test('of two co-travelers one is removed, and only the other is invited', async ({ page, sandbox }) => {
    const who = page.getByRole('button', { name: "Who's traveling?" });
    // Three guests in one room leave places for two co-travelers beside the member.
    await page.goto(hotelCheckout('Hotel Ribeira Nova', { 'guests[]': '3' }));
    await who.click();
    for (const [name, email] of [
      ['Rui Moreau', 'rui@example.com'],
      ['Lena Moreau', 'lena@example.com'],
    ]) {
      await button(page, 'Add New Co-Traveler').click();
      await textbox(page, 'Full Name').fill(name);
      await textbox(page, 'Email').fill(email);
      await button(page, 'Add Traveler').click();
      // The button to remove somebody appears once that person is in the list, so the next one is
      // not begun too early.
      await expect(page.getByRole('button', { name: `Remove ${name}` })).toBeVisible();
    }
    await page.keyboard.press('Escape');

    await who.click();
    await button(page, 'Remove Rui Moreau').click();
    await answerAlert(page, 'Once you remove a co-traveler', 'Confirm');
    await page.keyboard.press('Escape');
    await expect(who).toContainText('Lena Moreau');
    await slideToBook(page);

    await expect(reservation(page)).toBeVisible();
    // Leaves out the other mails of the booking, such as the confirmation to the member, and keeps
    // the addresses typed above.
    const invited = () => sandbox.outbox.map(({ to }) => to).filter((to) => to.endsWith('@example.com'));
    // Polled because the invitation may go out after the reservation is shown. The whole list is
    // compared, so a mail to Rui would fail the test.
    await expect.poll(invited).toEqual(['lena@example.com']);
    // A mail without a charge yields an empty list and drops out of `flatMap`. From "Charged
    // today: 347.00 USD" the expression takes 347.00, which the reloaded page must show too.
    const [charged] = sandbox.outbox.flatMap(({ text }) => /Charged today: (\S+) USD/.exec(text)?.[1] ?? []);
    await page.reload();
    await expect(page.getByText(`$${charged}`)).toBeVisible();
  });
});

test.describe(() => {
  test.use({ ...smallPhoneInRussian, member: 'ordinary' });

  test('co-travelers and the reservation fit on a small phone, and everybody can use them', async ({
    page,
  }) => {
    await page.goto(hotelCheckout('Hotel Ribeira Nova', { 'guests[]': '2' }));
    await button(page, 'Кто едет?').click();
    const list = page.locator('co-travelers');
    await button(page, 'Добавить попутчика').click();
    await textbox(page, 'Имя и фамилия').fill('Ana Maria Albuquerque-de Vasconcelos');
    // Sent without an e-mail address, so that the form is measured together with its complaint.
    await button(page, 'Добавить путешественника').click();
    await expectToFit(page, page.locator('co-traveler-form'));
    await textbox(page, 'Электронная почта').fill('ana.maria@example.com');
    await button(page, 'Добавить путешественника').click();
    // The member and one co-traveler fill a room for two, so the list now says that no place is
    // left.
    await expect(list).toContainText('Все места в номерах заняты');
    await expectToFit(page, list);
    // A name in the list opens the same form again, this time to change the traveler.
    await list.getByRole('button', { name: 'Ana Maria' }).first().click();
    await expect(button(page, 'Обновить данные')).toBeVisible();
    await expectToFit(page, page.locator('co-traveler-form'));

    await page.goto('/trips/hotels/itinerary;itineraryId=EAN:PKG:778899');
    await expect(page.getByText('Casa do Miradouro')).toBeVisible();
    await expectToFit(page);
  });
});
