import { defineConfig } from '@playwright/test';

const timezoneId = 'America/New_York';
// The tests and their sandbox count the days as the browser does, also when it is tomorrow in UTC.
process.env['TZ'] = timezoneId;

/** Journeys through the optimised build. Every worker has its own app server and sandbox: see e2e/test.ts. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.spec.ts',
  fullyParallel: true,
  forbidOnly: Boolean(process.env['CI']),
  workers: '100%',
  // For what hangs: a busy machine may take its time.
  timeout: 240_000,
  expect: { timeout: 20_000 },
  // `npm test` names those that needed a second try.
  retries: 1,
  reporter: [['list']],
  use: {
    // Moving pictures take the time of a machine without a graphics card.
    contextOptions: { reducedMotion: 'reduce' },
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-US',
    timezoneId,
    launchOptions: { executablePath: process.env['CHROMIUM'] },
    screenshot: 'only-on-failure',
  },
});
