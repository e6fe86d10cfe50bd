import type { BrowserContext } from '@playwright/test';

/** Whoever has had the app for a while has seen its tours. */
export const skipTours = (context: BrowserContext): Promise<unknown> =>
  context.addInitScript(() => {
    try {
      localStorage['first_time_tutorial'] = 'true';
      localStorage['shared'] ??= JSON.stringify({ walkthroughs: { predictionWalkthrough: false } });
    } catch {
      // An empty page has no storage.
    }
  });
