/*
 * Tests the list of eligible travelers and the form behind each card: names, passports,
 * invitations, submission and deletion. After most changes showsTheList compares the cards with
 * what the sandbox holds, so page and API are checked against each other and not against fixed
 * texts. Lost answers, gateway errors and a network switched off come in between, to show that a
 * repeated attempt neither loses what was typed nor does anything twice. Within a test the steps
 * build on each other and must run in order.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { answerAlert, button, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ member: 'partner' });

/**
 * Asked anew for each check, so that a comparison sees the travelers as they are at that moment.
 */
const family = ({ world }: Sandbox) => world.profile.travelers.of(world.account.members.sample.partner);
const cards = (page: Page) => page.locator('eligible-travelers .family > button');
const dialogue = (page: Page) => page.locator('eligible-traveler');
const segment = (page: Page, name: string) => page.locator('ion-segment-button', { hasText: name }).click();

/** The page says of everybody what the sandbox holds, and nothing else. */
async function showsTheList(page: Page, sandbox: Sandbox): Promise<void> {
  // The form has to be gone first: the expected texts are computed once, right after this, and
  // would be out of date if a save were still under way.
  await expect(dialogue(page)).toHaveCount(0);
  // One pattern for each traveler, with any white space allowed between the parts. A part that is
  // null or undefined becomes nothing in the join, so it simply need not appear. Since the
  // patterns are anchored at both ends and passed as a list, additional text, an additional card
  // or another order fails.
  const texts = family(sandbox).map((traveler) => {
    const { firstName, lastName, relationshipDescription, travelerStatus } = traveler;
    // A withdrawn invitation may still have an address on record, but the card must not show it.
    const email = traveler.invitedTravelerStatus === 'deleted' ? '' : traveler.email_invitation;
    return new RegExp(
      `^\\s*${[`${firstName} ${lastName}`, relationshipDescription, travelerStatus, email].join('\\s*')}\\s*$`,
    );
  });
  await expect(cards(page)).toHaveText(texts);
}

async function openTraveler(page: Page, name: string): Promise<void> {
  await cards(page).filter({ hasText: name }).click();
  await expect(textbox(page, 'First Name').first()).toBeVisible();
}

test('the list always says what the API holds, whatever is changed', async ({ page, sandbox }) => {
  // A function and not a value, because the traveler is looked up again after each update.
  const lucas = () => family(sandbox)[1];
  await page.goto('/profile/eligible-travelers');
  await showsTheList(page, sandbox);

  await test.step('a name on file with a hyphen holds nothing up', async () => {
    await openTraveler(page, 'Anne-Marie');
    await textbox(page, 'Last Name').first().fill('Quint Berg');
    // The gateway's answer leaves open whether the update was made, so the member is told to
    // check. Pressing Update again must then end normally, with the form closed and the new name
    // stored.
    sandbox.nextAnswer('PUT /profile/travelers/*', { gateway: true });
    await button(page, 'Update').click();
    await answerAlert(page, 'Please check before you try again', 'Ok');
    await button(page, 'Update').click();
    await showsTheList(page, sandbox);
    expect(family(sandbox)[0]).toMatchObject({ firstName: 'Anne-Marie', lastName: 'Quint Berg' });
  });

  await test.step('only the passport, then both', async () => {
    await openTraveler(page, 'Lucas');
    await segment(page, 'Passport');
    // The space makes the number invalid, while the form is sent from the other segment.
    await textbox(page, 'Passport Number').fill('CB 1');
    await segment(page, 'Traveler');
    await button(page, 'Update').click();
    await expect(page.getByRole('alert')).toContainText('can only contain letters, numbers and hyphens');
    // The field is filled without choosing its segment again: the refusal has to bring the member
    // back to Passport, where the mistake is.
    await textbox(page, 'Passport Number').fill('CB-1');
    await button(page, 'Update').click();
    await showsTheList(page, sandbox);
    expect(lucas()).toMatchObject({ firstName: 'Lucas', passportNumber: 'CB-1' });

    // Now both segments have changes, and a single Update has to store the name as well as the
    // passport.
    await openTraveler(page, 'Lucas');
    await textbox(page, 'First Name').first().fill('Luca');
    await segment(page, 'Passport');
    await textbox(page, 'Passport Number').fill('CB-2');
    await button(page, 'Update').click();
    await showsTheList(page, sandbox);
    expect(lucas()).toMatchObject({ firstName: 'Luca', passportNumber: 'CB-2' });
  });

  await test.step('somebody is invited, but the second request fails', async () => {
    const email = 'jonas@friends.example';
    await openTraveler(page, 'Jonas');
    await segment(page, 'Flight Access');
    await textbox(page, 'Email').fill(email);
    // The switch carries the name given in the step before, Luca and no longer Lucas.
    await page.getByRole('switch', { name: 'Luca Quint' }).click();
    // Giving access takes two requests, the invitation and then the links to other travelers. The
    // first succeeds and the second is refused, which is why the alert says that the invitation
    // has been sent.
    sandbox.nextAnswer('POST */link_eligibles', { status: 500 });
    await button(page, 'Give Access').click();
    await answerAlert(page, 'The invitation has been sent, but', 'Ok');
    // The button now has another name, and pressing it makes up for the links without a second
    // invitation; the count of mails below proves that.
    await button(page, 'Update Access').click();
    await expect(page.locator('ion-toast')).toContainText('Invitation to Non-Rev Access sent!');
    await showsTheList(page, sandbox);
    expect(family(sandbox).at(-1)?.bookableEligibleTravelers).toEqual([
      { eligibleTravelerId: 8012, status: 'ENABLED' },
    ]);
    expect(sandbox.outbox.filter(({ to }) => to === email)).toHaveLength(1);
  });

  await test.step('what was submitted keeps its names, and takes passports', async () => {
    await button(page, 'Submit').click();
    await answerAlert(page, 'You are about to submit', 'Yes');
    // Once the list is submitted, Submit, Add Traveler and Delete disappear and the names are
    // locked, but a passport can still be changed.
    await expect(button(page, 'Submit')).toHaveCount(0);
    await showsTheList(page, sandbox);
    await expect(button(page, 'Add Traveler')).toHaveCount(0);
    await openTraveler(page, 'Nora');
    await expect(button(page, 'Delete')).toHaveCount(0);
    await expect(textbox(page, 'First Name').first()).not.toBeEditable();
    await segment(page, 'Passport');
    await textbox(page, 'Passport Number').fill('CB-3');
    await button(page, 'Update').click();
    await showsTheList(page, sandbox);
    expect(family(sandbox)[2]).toMatchObject({ firstName: 'Nora', passportNumber: 'CB-3' });
  });
});

test('a new traveler stays in the form until the API has them, and is there once', async ({
  page,
  context,
  sandbox,
}) => {
  await page.goto('/profile/eligible-travelers');
  await button(page, 'Add Traveler').click();
  await textbox(page, 'First Name').first().fill('Noa');
  await textbox(page, 'Last Name').first().fill('Quint');
  await page.getByRole('combobox', { name: 'Relationship' }).selectOption('Spouse');
  await page.getByRole('combobox', { name: 'Gender' }).selectOption('Female');
  const save = button(page, 'Save');
  await save.click();
  await expect(page.getByRole('alert')).toContainText('Birthdate Please fill out this field');
  // The picker is confirmed without turning it, so the birthdate is the one it opens with,
  // 1990-01-01, as the check further down expects.
  await page.getByRole('combobox', { name: 'Birthdate' }).click();
  await button(page, 'Done').click();

  await save.click();
  // The API refuses another spouse. The form stays open with its entries, so just the relationship
  // has to be changed before the next attempt.
  await answerAlert(page, 'exceeded the number of permitted eligible travelers', 'Ok');
  await page.getByRole('combobox', { name: 'Relationship' }).selectOption('Child');
  await context.setOffline(true);
  await save.click();
  await answerAlert(page, 'Internet connection failure', 'Ok');
  await context.setOffline(false);

  await test.step('the answer gets lost, and so does the list: nobody knows', async () => {
    // The traveler is created but the answer is lost, and the list that could settle the matter
    // fails as well. The app therefore cannot say whether it worked, and has to admit that.
    sandbox.nextAnswer('POST /profile/travelers.json', { lost: true });
    sandbox.nextAnswer('GET /profile/travelers.json', { status: 500 });
    await save.dblclick();
    await answerAlert(page, "we can't tell whether this was done", 'Ok');
  });
  // Now the list can be read again, and the traveler from the lost attempt must be recognised
  // instead of being added a second time.
  await save.dblclick();
  await showsTheList(page, sandbox);
  // toMatchObject also compares the length of a list, so a second Noa would fail here.
  expect(family(sandbox).filter(({ firstName }) => firstName === 'Noa')).toMatchObject([
    { relationshipDescription: 'Child', birthDate: '1990-01-01' },
  ]);

  await test.step('they are deleted again, though the list does not come at once', async () => {
    await openTraveler(page, 'Noa');
    // It is asked for again by itself, now that there is a network.
    sandbox.nextAnswer('GET /profile/travelers.json', { status: 500, times: Infinity });
    await button(page, 'Delete').click();
    await answerAlert(page, 'This action cannot be undone.', 'Yes');
    // The form closes although the list cannot be fetched: the deletion itself has succeeded.
    await expect(dialogue(page)).toHaveCount(0);
    await expect(button(page, 'Try Again')).toBeVisible();
    // Ends the failure that was set without limit; otherwise Try Again could never succeed.
    sandbox.answerAsUsual();
    await button(page, 'Try Again').click();
    await showsTheList(page, sandbox);
    await expect(cards(page).filter({ hasText: 'Noa' })).toHaveCount(0);
  });
});

test('an invitation keeps its address until it has gone out, once', async ({ page, context, sandbox }) => {
  const email = 'jonas@friends.example';
  await page.goto('/profile/eligible-travelers');
  // The description in the refusal's body is what the alert must show. The failure is for one
  // request, so Try Again opens the form.
  sandbox.nextAnswer('GET */edit.json', { status: 500, body: { error_description: 'Not now.' } });
  await cards(page).filter({ hasText: 'Jonas' }).click();
  await expect(page.getByRole('alert')).toContainText('Not now.');
  await button(page, 'Try Again').click();
  await segment(page, 'Flight Access');
  // An address that already has an account is refused, and the form stays open for another one.
  await textbox(page, 'Email').fill(sandbox.members.friend.username);
  const give = button(page, 'Give Access');
  await give.click();
  await answerAlert(page, "there's already an account associated with this email", 'Ok');

  await textbox(page, 'Email').fill(email);
  // Without a network the attempt fails before anything is sent, and the address typed above is
  // used again below without being filled in a second time.
  await context.setOffline(true);
  await give.click();
  await answerAlert(page, 'Internet connection failure', 'Ok');
  await context.setOffline(false);
  // The invitation goes out and its answer is lost, on top of a double click. The list must still
  // show it, and the outbox must hold one mail.
  sandbox.nextAnswer('POST /api/v1/rms_travelers', { lost: true });
  await give.dblclick();
  await showsTheList(page, sandbox);
  await expect(cards(page).filter({ hasText: email })).toHaveCount(1);
  expect(sandbox.outbox.filter(({ to }) => to === email)).toHaveLength(1);

  await test.step('only who is of age gets one', async () => {
    await openTraveler(page, 'Ida');
    await segment(page, 'Flight Access');
    await textbox(page, 'Email').fill('ida@friends.example');
    await give.click();
    await answerAlert(page, 'not available for travelers aged 17 and under', 'Ok');
    // After the refusal the address is still in its field.
    await expect(textbox(page, 'Email')).toHaveValue('ida@friends.example');
  });
});

test.describe('an airline with a basic group', () => {
  test.use({ member: 'inBasicGroup' });

  test('adds travelers itself, and lets the member choose the group', async ({ page, sandbox }) => {
    await page.goto('/profile/eligible-travelers');
    await openTraveler(page, 'Tuva');
    await page.getByRole('switch', { name: 'Basic Group' }).click();
    await button(page, 'Update').click();
    await expect(dialogue(page)).toHaveCount(0);
    await expect(cards(page)).toHaveCount(2);
    await expect(button(page, 'Add Traveler')).toHaveCount(0);
    const groups = sandbox.requests.filter(({ path }) => path.endsWith('/eligible-traveler/edit'));
    // The list has a single element, so choosing the group must cause exactly one such request.
    // The id is sent as text.
    expect(groups).toMatchObject([{ body: { id: '8042', isBasicGroup: true } }]);
  });
});
