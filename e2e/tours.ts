import type { BrowserContext } from '@playwright/test';

/** Whoever has had the app for a while has seen its tours, and has rated it. */
export const skipTours = (context: BrowserContext): Promise<unknown> =>
  context.addInitScript(() => {
    try {
      localStorage['first_time_tutorial'] = 'true';
      localStorage['shared'] ??= JSON.stringify({
        walkthroughs: { predictionWalkthrough: false },
        appReview: { waitToShowUntil: '9999-12-31' },
      });
    } catch {
      // An empty page has no storage.
    }
  });
