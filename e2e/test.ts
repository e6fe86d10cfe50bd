import { expect, test as base } from '@playwright/test';
import { startSandbox, type Sandbox } from '../sandbox/sandbox.ts';
import { serveApp } from './app-server.ts';

export { expect };

interface Worker {
  /** The worker's own sandbox: members, outbox, faults on request. Starts each test afresh. */
  world: Sandbox;
  appUrl: string;
}

/**
 * A browser test against the optimised build. It also fails when the app's own code throws or writes a
 * console error; Chromium's own lines about failed requests do not count.
 */
export const test = base.extend<{ sandbox: Sandbox }, Worker>({
  world: [
    async ({}, use, { parallelIndex }) => {
      const sandbox = await startSandbox({ port: 4310 + parallelIndex, quiet: true });
      await use(sandbox);
      await sandbox.close();
    },
    { scope: 'worker' },
  ],
  appUrl: [
    async ({}, use, { parallelIndex }) => {
      const port = 4210 + parallelIndex;
      const server = await serveApp('dist', port);
      await use(`http://localhost:${port}`);
      server.closeAllConnections();
      server.close();
    },
    { scope: 'worker' },
  ],
  sandbox: [
    async ({ world }, use) => {
      world.reset();
      await use(world);
    },
    { auto: true },
  ],
  baseURL: ({ appUrl }, use) => use(appUrl),
  page: async ({ page }, use) => {
    const faults: string[] = [];
    page.on('pageerror', (error) => faults.push(`thrown: ${error.stack ?? error.message}`));
    page.on('console', (line) => {
      if (line.type() === 'error' && !line.text().startsWith('Failed to load resource')) {
        faults.push(`console.error: ${line.text()}`);
      }
    });
    await use(page);
    expect(faults).toEqual([]);
  },
});
