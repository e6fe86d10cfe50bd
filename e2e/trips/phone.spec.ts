/*
 * Plays a phone in the browser, with plugins that answer as each test needs, and checks what a
 * stay offers there: sending its link to a contact and adding its pass to a wallet. The usual path
 * puts the plugins in place, logs in, and follows the link of the stay. Afterwards the tests read
 * the page, or the record of plugin calls where the effect would show only on the phone. The last
 * group opens the same stay without any of this, as a plain browser.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { playPhone, phoneCalls, secureStorage } from '../phone.ts';
import { button, followLink, logIn, openLogin } from '../steps.ts';
import { expect, test } from '../test.ts';

const numbers = ['+351 910 000 001', '0910 000 002', '+351 910 000 003'];
/**
 * Pairs names and numbers by index. "Nobody" gets the number without a leading +, and is the one
 * the contact list below is expected to leave out.
 */
const contacts = ['Rui', 'Nobody', 'Ana'].map((display, index) => ({
  contactId: `c${index}`,
  name: { display },
  phones: [{ number: numbers[index] }],
}));

/**
 * Taken from playPhone itself, so the two cannot drift apart.
 */
type Plugins = Parameters<typeof playPhone>[1];
const stay = '/trips/hotels/itinerary;itineraryId=EAN:PKG:778900';

async function openStay(page: Page, sandbox: Sandbox, plugins: Plugins, name?: 'ios'): Promise<void> {
  const everywhere = {
    Beacon: { resetFlags: null, getSessionToken: null, startBeacon: null, logRequest: null },
    SecureStorage: secureStorage,
    PushNotificationKlaviyo: {},
    LocalNotifications: {},
  };
  // Runs before the app is opened, so that it finds the plugins when it starts. Those of the test
  // are spread last and win over the common ones.
  await playPhone(page, { ...everywhere, ...plugins }, name);
  await openLogin(page);
  await logIn(page, sandbox.members.ordinary);
  // The login has to be finished before the link is followed, or the stay would be asked for as a
  // visitor.
  await expect(page).toHaveURL(/\/tabs\/home$/);
  await followLink(page, stay);
}

async function addCoTraveler(page: Page): Promise<void> {
  await page.getByRole('button', { name: "Who's traveling?" }).click();
  await button(page, 'Add New Co-Traveler').click();
}

/** On a phone whose member answers so when the app asks for their contacts. */
async function openContacts(page: Page, sandbox: Sandbox, permission: string): Promise<void> {
  await openStay(page, sandbox, {
    Contacts: { requestPermissions: { contacts: permission }, getContacts: { contacts } },
    Share: { share: {} },
  });
  await addCoTraveler(page);
  await button(page, 'Send SMS').click();
}

test('somebody of the phone gets the link of a stay from the member', async ({ page, sandbox }) => {
  await openContacts(page, sandbox, 'granted');
  // A list of patterns demands exactly these entries in this order: sorted by name, though the
  // phone gave Rui first.
  await expect(page.locator('contact-list ion-radio')).toHaveText([/Ana/, /Rui/]);
  await page.getByRole('radio', { name: 'Rui' }).click();
  await button(page, 'Send Message').click();
  await expect(page.locator('stay-co-travelers')).toContainText('Rui');
  // Polled, as the call may be recorded a little after the page has changed.
  await expect.poll(() => phoneCalls(page)).toContain('Share.share');
});

test('a member may keep their contacts to themselves', async ({ page, sandbox }) => {
  await openContacts(page, sandbox, 'denied');
  const list = page.locator('contact-list');
  await expect(list).toContainText('There was an error with your contact list.');
  await list.locator('no-content').getByRole('button').click();
  await expect(list).toHaveCount(0);
  await expect(button(page, 'Add Traveler')).toBeVisible();
});

test('an iPhone takes the pass of a stay', async ({ page, sandbox }) => {
  const PassToWallet = { isAvailable: { value: true }, addToWallet: {} };
  await openStay(page, sandbox, { PassToWallet }, 'ios');
  await button(page, 'Add to Wallet').click();
  await expect.poll(() => phoneCalls(page)).toContain('PassToWallet.addToWallet');
  await expect(page.locator('ion-loading, ion-alert')).toHaveCount(0);
});

test('any other phone opens the pass at its address', async ({ page, sandbox }) => {
  // No wallet plugin is given here, so the pass has to open as an ordinary address in a popup.
  await openStay(page, sandbox, {});
  const wallet = page.waitForEvent('popup');
  await button(page, 'Add to Wallet').click();
  expect((await wallet).url()).toContain('google-wallet?pass=');
});

test.describe('in a browser', () => {
  test.use({ member: 'ordinary' });

  test('neither wallet nor contacts are offered', async ({ page }) => {
    await page.goto(stay);
    await addCoTraveler(page);
    // Shows that the dialogue is up before the next line looks for what must be missing from it.
    await expect(button(page, 'Add Traveler')).toBeVisible();
    await expect(page.getByText(/Send (SMS|Whatsapp)|Add to Wallet/)).toHaveCount(0);
  });
});
