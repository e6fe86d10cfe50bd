/*
 * Browser tests of the dialogue that holds up a member after login when the phone or the address
 * on record cannot be used. They answer it, close it or sign out, with wrong input, refusals, a
 * lost connection and a verification by code on the way. What was saved is read from the sandbox's
 * own record, and a reload shows whether the question stays away.
 */
import { barriers } from '../barriers.ts';
import { enterCode, logIn, openLogin, textbox } from '../steps.ts';
import { expect, test } from '../test.ts';

test.beforeEach(({ page }) => openLogin(page));

test('a member without a usable phone is asked until one is saved', async ({ page, sandbox }) => {
  await logIn(page, sandbox.members.unusablePhone);
  const dialogue = page.locator('missing-info-modal');
  const submit = dialogue.getByRole('button', { name: 'Submit' });
  await expect(page.getByRole('dialog', { name: 'Add a phone number to your account' })).toBeVisible();

  // Six digits are too few, so the form itself objects and no verification begins.
  await textbox(page, 'Phone Number').fill('617 555');
  await submit.click();
  await expect(dialogue.getByRole('alert')).toContainText('Phone Number');
  expect(await barriers(page)).toEqual([]);

  await textbox(page, 'Phone Number').fill('617 555 0199');
  // Set before the submission, but its message is expected after the code has been entered: the
  // verification comes in between.
  sandbox.nextAnswer('PUT /profile.json', { status: 500 });
  await submit.click();
  await page.getByRole('button', { name: 'Email' }).click();
  await enterCode(page, sandbox);
  await expect(dialogue.getByRole('alert')).toHaveText('The sandbox was told to refuse this.');
  // An empty body offers no reason to show, so the form has to find words of its own. The number
  // may have been saved or not, hence the advice to check.
  sandbox.nextAnswer('PUT /profile.json', { status: 502, body: '' });
  await submit.click();
  await expect(dialogue.getByRole('alert')).toContainText('Please check before you try again');

  // One verification is enough.
  await submit.click();
  // No fault is queued for this attempt, and no code is entered again, so the dialogue closes only
  // if the earlier verification still counts.
  await expect(dialogue).toHaveCount(0);
  const { account } = sandbox.world.account.members.sample.unusablePhone.record;
  // Country code, area and number are kept in one text, parted by bars: '617 555 0199' becomes
  // '1|617|5550199'.
  expect(account.homePhone).toBe('1|617|5550199');

  await page.reload();
  // A dialogue could still open after the first requests, so its absence is checked once the
  // network has gone quiet.
  await page.waitForLoadState('networkidle');
  await expect(page.getByRole('tab', { name: 'Trips' })).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('whoever closes the question for a phone is left alone until the next login', async ({
  page,
  sandbox,
}) => {
  await logIn(page, sandbox.members.unusablePhone);
  await textbox(page, 'Phone Number').fill('617 555 0199');
  // The verification is long in coming.
  await page.route('**/*.js', () => undefined);
  // The route's handler neither answers nor passes requests on, so scripts hang. Both waits begin
  // before the click, or a quick request could slip by unnoticed.
  const [asked, came] = [page.waitForRequest('**/*.js'), page.waitForResponse('**/*.js')];
  await page.getByRole('button', { name: 'Submit' }).click();
  await asked;
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.unroute('**/*.js');
  // The script arrives after the dialogue was closed; it must not bring up a verification that
  // nobody waits for any more.
  await came;
  await page.waitForLoadState('networkidle');
  await expect(page.locator('ion-modal')).toHaveCount(0);

  // A full load of another page with the same session must not ask again either.
  await page.goto('/hotels/all-inclusive');
  await page.waitForLoadState('networkidle');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a member whose address is blocked is asked for another that nobody has', async ({ page, sandbox }) => {
  await logIn(page, sandbox.members.blockedEmail);
  const dialogue = page.locator('missing-info-modal');
  // A message may still be leaving when the next arrives.
  const alert = dialogue.getByRole('alert').last();
  const enter = async (address: string) => {
    await textbox(page, 'Email').fill(address);
    await page.keyboard.press('Enter');
  };
  await enter('dora@mail.norvane.example');
  await expect(alert).toContainText('mail.norvane.example');

  await page.context().setOffline(true);
  // This address belongs to another member. Offline that cannot be found out, so the first
  // complaint is about the connection; the conflict shows after the code.
  await enter(sandbox.members.ordinary.email);
  await expect(alert).toContainText('Internet connection failure');
  await page.context().setOffline(false);
  // The address is still in the field and the field has the focus, so Enter sends the same one
  // again.
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Text' }).click();
  await enterCode(page, sandbox);
  await expect(alert).toContainText('is associated with another account');

  // No code is entered this time: the verification made for the refused address has to do for this
  // one.
  await enter('dora@post.example');
  await expect(dialogue).toHaveCount(0);
  const { account } = sandbox.world.account.members.sample.blockedEmail.record;
  expect(account.personalEmail).toBe('dora@post.example');

  await page.reload();
  await page.waitForLoadState('networkidle');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('without phone and address only customer support can help', async ({ page, sandbox }) => {
  await logIn(page, sandbox.members.unreachable);
  const dialogue = page.locator('missing-info-modal');
  await expect(dialogue).toContainText('contact customer support');
  // Sign Out is the one button, so the dialogue cannot be closed and ignored.
  await expect(dialogue.getByRole('button')).toHaveCount(1);
  await dialogue.getByRole('button', { name: 'Sign Out' }).click();
  await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
});

test('the way out stays open while an answer is awaited, and while verifying', async ({ page, sandbox }) => {
  await logIn(page, sandbox.members.blockedEmail);
  const signOut = page.getByRole('button', { name: 'Sign Out' });
  await textbox(page, 'Email').fill('dora@post.example');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog', { name: '2-Step Security' })).toBeVisible();
  // The verification lies over the question, and both may offer Sign Out; the last one in the
  // document is pressed.
  await signOut.last().click();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await page.getByRole('button', { name: 'Log In' }).click();
  await page.getByRole('button', { name: 'Email or Employee' }).click();
  await logIn(page, sandbox.members.blockedEmail);
  await textbox(page, 'Email').fill('dora@post.example');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Text' }).click();
  // The save that follows the code never gets an answer, which leaves the dialogue waiting.
  sandbox.nextAnswer('PUT /profile.json', { delay: Infinity });
  await enterCode(page, sandbox);
  // The verification must be gone before the next click: with one dialogue left, Sign Out matches
  // a single button.
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await signOut.click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
});
