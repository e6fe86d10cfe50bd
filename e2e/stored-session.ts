import type { BrowserContext } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox.ts';

/**
 * Logs a member in and leaves the session in the browser as the app does, which then starts with it. Their last name may
 * choose what becomes of a booking: see `outcomes` of the sandbox.
 */
export async function storeSession(
  context: BrowserContext,
  sandbox: Sandbox,
  member: keyof Sandbox['members'],
  lastName?: string,
): Promise<void> {
  if (lastName) sandbox.world.account.members.sample[member].record.account.lastName = lastName;
  const { airline, username, password } = sandbox.members[member];
  const session = await context.request.post(`${sandbox.url}/api/v1/sessions`, {
    data: { airline, employee_number: username, password, remember_me: '1' },
  });
  const page = await context.newPage();
  // Any file of the app lets the page at its storage.
  await page.goto('/assets/i18n/en.json');
  await page.evaluate(
    async ({ access_token, remember_me_token, ...user }) => {
      localStorage.setItem('first_time_app', 'false');
      localStorage.setItem('auth', JSON.stringify({ auth: { loggedIn: true, user } }));

      const tokens = JSON.stringify({ access_token, remember_me_token, memberId: user.member.id });
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
        'encrypt',
        'decrypt',
      ]);
      const data = await crypto.subtle.encrypt(
        { name: 'AES-GCM', iv },
        key,
        new TextEncoder().encode(tokens),
      );
      await new Promise((stored, failed) => {
        const opening = indexedDB.open('secure-storage', 1);
        opening.onupgradeneeded = () => opening.result.createObjectStore('vault');
        opening.onsuccess = () => {
          const transaction = opening.result.transaction('vault', 'readwrite');
          transaction.objectStore('vault').put({ key, iv, data }, 'session');
          transaction.oncomplete = stored;
          transaction.onabort = failed;
        };
      });
    },
    await session.json(),
  );
  await page.close();
}
