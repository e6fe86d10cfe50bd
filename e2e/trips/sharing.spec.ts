/*
 * Follows invitations to a stay from the owner's side and, in one test, from the friend's side
 * too. An invitation passes from the form or the checkout through a POST to the sandbox, which
 * puts a mail in its outbox, and the mail carries the link for the guest. Several tests spoil the
 * answer to that POST and then count the mails, so that nobody is left out or invited twice. The
 * number of people a room takes limits how many can be added.
 */
import { hotelCheckout, slideToBook } from '../hotels/steps.ts';
import { answerAlert, button, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';
import { skipTours } from '../tours.ts';
import { addCoTraveler } from './steps.ts';

const stay = '/trips/hotels/itinerary;itineraryId=EAN:PKG:778900';

test.describe('the owner of a stay', () => {
  test.use({ member: 'ordinary' });

  test('shares it with a friend, who sees it until they are removed', async ({ page, browser, sandbox }) => {
    await page.goto(stay);
    await button(page, 'Share Itinerary').click();
    await textbox(page, 'Full Name').fill('Rui Moreau');
    await textbox(page, 'Email').fill('rui@post.example');
    // The first try fails with the server's own words. The form must stay filled in, as the second
    // click sends it again without typing.
    sandbox.nextAnswer('POST */rms_itineraries', { status: 500, body: { error: 'Not now.' } });
    const send = page.locator('ion-modal ion-footer ion-button');
    await send.click();
    await answerAlert(page, 'Not now.', 'Ok');
    await send.click();
    await expect(page.locator('ion-toast')).toContainText('Your itinerary has been shared!');
    const people = page.getByRole('button', { name: "Who's traveling?" });
    await expect(people).toContainText('Rui Moreau');
    // The newest mail to this address counts. If none was sent, the destructuring throws here and
    // not later at a puzzling page.
    const { link = '' } = sandbox.outbox.findLast(({ to }) => to === 'rui@post.example')!;

    // A context of its own has separate cookies and storage, so the friend can be logged in while
    // the owner stays logged in on the first page.
    const context = await browser.newContext();
    // Has to come before the page is opened, since this context is made by hand.
    await skipTours(context);
    const other = await context.newPage();
    await other.goto(link);
    await other.locator('ion-segment-button', { hasText: 'Friends & Family' }).click();
    const { username, password } = sandbox.members.friend;
    await textbox(other, 'Email').fill(username);
    await textbox(other, 'Password').fill(password);
    await other.keyboard.press('Enter');
    await expect(other.getByRole('heading', { name: 'Hotel Ribeira Nova' })).toBeVisible();
    // The friend's page has loaded once this shows, so the absences checked below mean something.
    await expect(button(other, 'Share Itinerary')).toBeVisible();
    for (const name of ['Payment Summary', 'Cancellation Policy', 'Download Receipt']) {
      await expect(button(other, name)).toHaveCount(0);
    }

    await people.click();
    await button(page, 'Remove Rui Moreau').click();
    await answerAlert(page, 'Once you remove a co-traveler', 'Confirm');
    await expect(button(page, 'Remove Rui Moreau')).toHaveCount(0);
    // The button that was pressed has vanished with its row, so the focus needs a new place for
    // those who use a keyboard or a screen reader.
    await expect(page.getByRole('heading', { name: 'Co-Travelers' })).toBeFocused();

    await other.goto('/trips/hotels');
    // One pattern means exactly one card: the friend keeps another stay, and the shared one is
    // gone.
    await expect(other.locator('orvo-trip-card')).toHaveText([/The Alder House/]);
    await other.goto(link);
    await expect(other.getByRole('alert')).toContainText('This invitation does not exist any more.');
    await button(other, 'Back to Home').click();
    await expect(other).toHaveURL('/tabs/home');
    // Contexts made by hand are closed by hand.
    await context.close();
  });

  test('invites nobody twice whose invitation has gone out without an answer', async ({ page, sandbox }) => {
    await page.goto(stay);
    const people = page.getByRole('button', { name: "Who's traveling?" });
    await button(page, 'Share Itinerary').click();
    await textbox(page, 'Full Name').fill('Rui Moreau');
    await textbox(page, 'Email').fill('rui@post.example');
    sandbox.nextAnswer('POST */rms_itineraries', { gateway: true });
    await page.locator('ion-modal ion-footer ion-button').click();
    await expect(page.locator('ion-toast')).toContainText('Your itinerary has been shared!');
    await expect(page.locator('ion-modal')).toHaveCount(0);

    await people.click();
    await button(page, 'Remove Rui Moreau').click();
    await answerAlert(page, 'Once you remove a co-traveler', 'Confirm');
    // The invitation is carried out but its answer never arrives. The app has to find Clara among
    // the guests and neither raise an alert nor send again.
    sandbox.nextAnswer('POST */rms_itineraries', { lost: true });
    await addCoTraveler(page, 'Clara');
    await expect(button(page, 'Remove Clara Moreau')).toBeVisible();
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    // Kept in the order of sending and without removing repeats, so a second mail to Clara would
    // make a third entry and fail the comparison.
    const mailed = sandbox.outbox.map(({ to }) => to).filter((to) => to.endsWith('@post.example'));
    expect(mailed).toEqual(['rui@post.example', 'clara@post.example']);
  });

  test('takes others along while there are places', async ({ page, sandbox }) => {
    await page.goto(stay);
    await page.getByRole('button', { name: "Who's traveling?" }).click();
    await addCoTraveler(page, 'Clara');
    const dialogue = page.locator('stay-co-travelers');
    // Clara takes the last place of this room, so the dialogue has to stop offering more.
    await expect(dialogue).toContainText('Room occupancy limit has been reached');
    expect(sandbox.outbox.filter(({ to }) => to === 'clara@post.example')).toHaveLength(1);

    await dialogue.getByText('Clara Moreau').click();
    const details = page.locator('co-traveler-details');
    await expect(details).toContainText('clara@post.example');
    // The details of somebody already invited can be read but not edited.
    await expect(details.getByRole('textbox')).toHaveCount(0);
  });

  test('invites those again whose invitation from the checkout has failed, and others while there are places', async ({
    page,
    sandbox,
  }) => {
    // A room for three: the member, Clara from the checkout, and Rui afterwards. The limit is
    // therefore reached with Rui and not before.
    await page.goto(hotelCheckout('Hotel Ribeira Nova', { 'guests[]': '3' }));
    await page.getByRole('button', { name: "Who's traveling?" }).click();
    await addCoTraveler(page, 'Clara');
    await expect(button(page, 'Remove Clara Moreau')).toBeVisible();
    // Closes the dialogue, which would otherwise cover the slider.
    await page.keyboard.press('Escape');
    // Planned before the booking, because the invitation goes out in its wake. The stay gets
    // booked all the same, and only the invitation fails.
    sandbox.nextAnswer('POST */rms_itineraries', { status: 500 });
    await slideToBook(page);

    const notice = page.locator('stay-sharing [role=alert]');
    await expect(notice).toContainText('Could not be invited: Clara Moreau');
    await button(page, 'Invite Again').click();
    await expect(notice).toHaveCount(0);
    await page.getByRole('button', { name: "Who's traveling?" }).click();
    await expect(button(page, 'Remove Clara Moreau')).toBeVisible();
    await addCoTraveler(page, 'Rui');
    await expect(page.locator('stay-co-travelers')).toContainText('Room occupancy limit has been reached');
    // Picks out the guests, as the outbox may hold other mail. Clara appears once in spite of two
    // tries, since the failed one sent nothing.
    const invited = sandbox.outbox.filter(({ to }) => /^(clara|rui)@post/.test(to)).map(({ to }) => to);
    expect(invited).toEqual(['clara@post.example', 'rui@post.example']);
  });
});
