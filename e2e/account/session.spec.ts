/*
 * Checks how long a session lives and where it leaves traces: over reloads, logouts, expiry, a
 * lost network, a second window, and storage that is forbidden, silent or slow. The tests bend the
 * browser with init scripts, which run before the app's own code, and bend the sandbox with
 * prepared answers. What they compare is the page, the stored data and the log of requests.
 * Several checks poll, because the app writes and clears its storage a little after the page has
 * changed.
 */
import type { Page } from '@playwright/test';
import { allHasCome, answerAlert, held, logIn, openLogin, signOut, textbox } from '../steps.ts';
import { stored } from '../storage.ts';
import { expect, test } from '../test.ts';

/** Which of the texts the app still holds in memory. */
async function remembered(page: Page, texts: string[]): Promise<string[]> {
  // The snapshot is asked for over the DevTools protocol, which Playwright offers for Chromium
  // alone. It arrives in chunks, so the listener must be in place before the command is sent, and
  // the chunks are joined because a text may be split between two of them.
  const inspector = await page.context().newCDPSession(page);
  let heap = '';
  inspector.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => (heap += chunk));
  await inspector.send('HeapProfiler.takeHeapSnapshot');
  await inspector.detach();
  // Keeps the order of the texts given. The caller includes one that is expected to stay, so an
  // empty snapshot can't pass for a clean memory.
  return texts.filter((text) => heap.includes(text));
}

test('a member stays logged in over a restart, and a logout leaves nothing', async ({ page, sandbox }) => {
  // It searches the memory of the browser.
  test.slow();
  const member = sandbox.members.ordinary;
  await openLogin(page);
  // A wrong password comes first, to see what the form keeps: airline and user name stay, while
  // the password is emptied and focused. The right one is then typed on the bare keyboard, which
  // works just because of that focus.
  await logIn(page, { ...member, password: 'Window-8B' });
  await answerAlert(page, 'Invalid login credentials.', 'Try Again');
  await expect(page.getByRole('combobox', { name: 'Company' })).toHaveValue(member.airline);
  await expect(textbox(page, 'Email or Employee Number')).toHaveValue(member.username);
  await expect(textbox(page, 'Password')).toHaveValue('');
  await expect(textbox(page, 'Password')).toBeFocused();
  await page.keyboard.type(member.password);
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/tabs\/home$/);

  // Takes the latest request that carried the header, and an empty string while there is none, so
  // that the poll has a text to compare from the start.
  const authorization = () =>
    sandbox.requests.findLast(({ headers }) => headers.authorization)?.headers.authorization ?? '';
  await expect.poll(authorization).toContain('Token token=');
  const token = authorization().replace('Token token=', '');
  // Waits until the session has been written. Without this, the next check would also pass on a
  // storage that is still empty, and prove nothing.
  await expect.poll(() => stored(page)).toContain('secured: ');
  expect(await stored(page)).not.toContain(token);

  await page.reload();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByRole('heading', { name: member.name })).toBeVisible();

  await signOut(page);
  await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
  await expect.poll(() => stored(page)).not.toContain('secured: ');
  // The name is split into its words, so a first or a last name left behind on its own is found as
  // well.
  for (const trace of [token, member.email, member.username, ...member.name.split(' ')]) {
    expect(await stored(page)).not.toContain(trace);
  }
  // The airlines stay.
  await expect
    .poll(() => remembered(page, ['Norvane', token, member.email]), { timeout: 120_000 })
    .toEqual(['Norvane']);

  // Sends the old token past the app. The 401 shows that the logout ended the session on the
  // server too, and did not just forget it in the browser.
  const late = await page.request.get(`${sandbox.url}/api/v1/current_user.json`, {
    headers: { authorization: `Token token=${token}` },
  });
  expect(late.status()).toBe(401);

  await page.reload();
  await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
});

test.describe('with a session from before', () => {
  test.use({ member: 'ordinary' });

  test('an expired session is revived without a word, one that is refused ends with one', async ({
    page,
    sandbox,
  }) => {
    sandbox.expireSessions();
    await page.goto('/');
    // The header with the remembered token is the sign that the app has asked for a new session by
    // itself. Nothing on the page would tell, which is the point of the test.
    const revived = () => sandbox.requests.some(({ headers }) => headers['x-remember-me-token']);
    await expect.poll(revived).toBe(true);
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page.getByText('Call Support')).toBeVisible();
    await expect(page.locator('ion-toast, ion-alert')).toHaveCount(0);

    // Both paths are refused nine times over, so that a repeated call doesn't get a good answer
    // and hide the refusal.
    sandbox.nextAnswer('/api/v2/ffs_user_features', { status: 403, times: 9 });
    sandbox.nextAnswer('/api/v1/gamification/*', { status: 403, times: 9 });
    await page.reload();
    // One look, and that first: it goes after three seconds.
    await expect(page.locator('ion-toast')).toHaveText([/please log back in/]);
    await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
  });

  test('a member gets in without network, and the first network brings the rest', async ({
    page,
    sandbox,
  }) => {
    // Runs inside the page, first as an init script and later through evaluate. It covers
    // navigator.onLine with a property of its own, which must be configurable, or the second call
    // would throw. The real network stays up all the time: that no request arrives while the value
    // is false is the app's own doing.
    const setOnline = (value: boolean) => {
      Object.defineProperty(navigator, 'onLine', { value, configurable: true });
      if (value) dispatchEvent(new Event('online'));
    };
    await page.addInitScript(setOnline, false);
    // Marks the end of the log before the page opens. Later checks look at what comes after this
    // count, so earlier requests can't satisfy them.
    const sent = sandbox.requests.length;
    await page.goto('/');
    const notice = page.locator('orvo-network-notice');
    await expect(notice).toContainText('No network connection available.');
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page.getByRole('heading', { name: sandbox.members.ordinary.name })).toBeVisible();
    expect(sandbox.requests).toHaveLength(sent);

    await page.evaluate(setOnline, true);
    await expect(notice).toBeEmpty();
    const paths = () => sandbox.requests.slice(sent).map(({ path }) => path);
    await expect.poll(paths).toContain('/api/v2/ffs_user_features');
  });
});

test('of two windows, each shows the right member or none', async ({ page, context, sandbox }) => {
  const { ordinary, partner } = sandbox.members;
  const shows = async (window: Page, { name }: { name: string }) => {
    await window.getByRole('tab', { name: 'Profile' }).click();
    await expect(window.getByRole('heading', { name })).toBeVisible();
  };
  /** For another window to find: the member is written a little after the tokens. */
  const isStored = ({ email }: { email: string }) =>
    expect.poll(() => stored(page)).toMatch(new RegExp(`${email}[^]*secured: `));

  await openLogin(page);
  await logIn(page, ordinary);
  await shows(page, ordinary);
  await isStored(ordinary);
  const other = await context.newPage();
  await other.goto('/');
  await shows(other, ordinary);

  await signOut(page);
  // Nothing was done in the other window: the logout in the first one has to reach it without a
  // reload.
  await expect(other.getByRole('button', { name: 'Log In' })).toBeVisible();
  await openLogin(page);
  await logIn(page, partner);
  await shows(page, partner);
  // The new login does not turn up in the other window by itself. It still offers its own login,
  // and shows the partner after the reload below.
  await other.getByRole('button', { name: 'Log In' }).click();
  await expect(other.getByRole('button', { name: 'Email or Employee' })).toBeVisible();

  await isStored(partner);
  for (const window of [other, page]) {
    await window.reload();
    await shows(window, partner);
  }
});

test('a visitor gets in where the browser forbids all storage', async ({ page, sandbox }) => {
  // Each getter throws as soon as the property is touched, so even a test for whether the storage
  // exists fails. The app must catch that and keep the session in memory.
  await page.addInitScript(() => {
    for (const storage of ['localStorage', 'sessionStorage', 'indexedDB']) {
      Object.defineProperty(window, storage, {
        get() {
          throw new DOMException('Access is denied for this document.', 'SecurityError');
        },
      });
    }
  });
  await openLogin(page);
  await logIn(page, sandbox.members.ordinary);
  // Nothing says that the tour was seen.
  await page.getByRole('button', { name: 'Skip' }).first().click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByRole('heading', { name: sandbox.members.ordinary.name })).toBeVisible();
  await signOut(page);
  await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
});

test.describe('with a database that never answers', () => {
  test.use({ member: 'ordinary' });

  test('the app starts without the member, who is there again at the next start', async ({
    page,
    context,
    sandbox,
  }) => {
    // Opening the database gives an object that never fires an event. The request neither succeeds
    // nor fails, so the app gets past it by not waiting for ever.
    await page.addInitScript(() => {
      IDBFactory.prototype.open = () => ({}) as IDBOpenDBRequest;
    });
    await page.goto('/');
    await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();

    // The init script belongs to the first page alone. This one shares its storage but has a
    // working database, and so finds the session if the failed start has not thrown it away.
    const next = await context.newPage();
    await next.goto('/tabs/profile');
    await expect(next.getByRole('heading', { name: sandbox.members.ordinary.name })).toBeVisible();
  });
});

test.describe('a stored session that comes late', () => {
  test.use({ member: 'ordinary' });

  /** Nobody can read it until the function is called that this gives. */
  async function holdSession(page: Page): Promise<() => void> {
    // The promise is awaited in the test's process, and the exposed function lets the page wait
    // for it. Each decryption hangs there until bring is called, as though the key were slow to
    // come.
    const { after, bring } = held();
    await page.exposeFunction('unlocked', () => after);
    await page.addInitScript(() => {
      const { unlocked } = window as unknown as { unlocked: () => Promise<void> };
      // Bound to its object, since the browser's method throws when it is called without it.
      const decrypt = crypto.subtle.decrypt.bind(crypto.subtle);
      crypto.subtle.decrypt = async (...sealed) => {
        await unlocked();
        return decrypt(...sealed);
      };
    });
    return bring;
  }

  for (const [address, heading] of [
    ['/tabs/home', 'Search'],
    ['/trips', 'Your Trips'],
  ]) {
    // The app shows the login button first, as it can't read the session yet. Once the session is
    // there, the page asked for must open under its own address.
    test(`still opens ${address}`, async ({ page }) => {
      const bring = await holdSession(page);
      await page.goto(address);
      await expect(page.getByRole('button', { name: 'Log In' }).first()).toBeVisible();
      bring();
      await expect(page).toHaveURL(address);
      await expect(page.getByRole('heading', { name: heading })).toBeVisible();
    });
  }

  test('leaves alone who has gone on', async ({ page }) => {
    const bring = await holdSession(page);
    await openLogin(page);
    await textbox(page, 'Email or Employee Number').fill('ines');
    // The session arrives while somebody is already typing. It must neither lead them away nor
    // empty the field.
    bring();
    await allHasCome(page);
    await expect(textbox(page, 'Email or Employee Number')).toHaveValue('ines');
  });
});
