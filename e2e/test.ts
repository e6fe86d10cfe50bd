import { expect, test as base } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox.ts';
import { startApp, type RunningApp } from './app-server.ts';
import { storeSession } from './stored-session.ts';
import { skipTours } from './tours.ts';

export { expect };

interface Journey {
  sandbox: Sandbox;
  /** Who is logged in from the start: `test.use({ member: 'ordinary' })`. */
  member?: keyof Sandbox['members'];
  /** The language in which they have the app: "en", "es", "fr" or "ru". */
  lang?: string;
  /** The app has just been installed, and explains itself in tours. */
  isNew: boolean;
}

interface Worker {
  /** Where the build lies that the pages show. */
  build: string;
  app: RunningApp;
}

/**
 * A browser test against the optimised build. It also fails when the app's own code throws or writes a
 * console error; Chromium's own lines about failed requests do not count.
 */
export const test = base.extend<Journey, Worker>({
  build: ['dist', { scope: 'worker', option: true }],
  app: [
    async ({ build }, use) => {
      const app = await startApp(build);
      await use(app);
      await app.close();
    },
    { scope: 'worker' },
  ],
  /** The worker's own: members, outbox, faults on request. Starts each test afresh. */
  sandbox: [
    async ({ app }, use) => {
      app.sandbox.reset();
      app.sandbox.world.hotels.suppliersTake = 200;
      await use(app.sandbox);
    },
    { auto: true },
  ],
  baseURL: ({ app }, use) => use(app.url),
  member: [undefined, { option: true }],
  lang: [undefined, { option: true }],
  isNew: [false, { option: true }],
  page: async ({ page, context, sandbox, member, lang, isNew }, use) => {
    if (!isNew) await skipTours(context);
    if (member) {
      if (lang) sandbox.world.account.members.sample[member].record.member.lang = lang;
      await storeSession(context, sandbox, member);
    }
    // Comes up over new stays in the United States, and may lie under a dialogue that was opened at the same moment.
    const offer = page.locator('first-time-co-traveler ion-button').first();
    if (!isNew) await page.addLocatorHandler(offer, () => offer.dispatchEvent('click'));
    const faults: string[] = [];
    page.on('pageerror', (error) => faults.push(`thrown: ${error.stack ?? error.message}`));
    page.on('console', (line) => {
      if (line.type() === 'error' && !/^Failed to load (resource|module script)/.test(line.text())) {
        faults.push(`console.error: ${line.text()}`);
      }
    });
    await use(page);
    expect(faults).toEqual([]);
  },
});

/** `test.use(smallPhoneInRussian)`: where texts need the most room and have the least. */
export const smallPhoneInRussian = { lang: 'ru', viewport: { width: 320, height: 640 } };
