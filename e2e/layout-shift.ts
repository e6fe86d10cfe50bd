import type { Page } from '@playwright/test';

/** Adds up how far a page moves what it already shows. Call it before the page opens, and `sum` in the end. */
export async function watchLayoutShift(page: Page): Promise<{ sum: () => Promise<number> }> {
  await page.addInitScript(() => {
    const shifts: number[] = [];
    Object.assign(window, { shifts });
    const watcher = new PerformanceObserver((list) =>
      list
        .getEntries()
        .forEach((entry) => shifts.push((entry as PerformanceEntry & { value: number }).value)),
    );
    watcher.observe({ type: 'layout-shift', buffered: true });
  });
  return { sum: () => page.evaluate<number>('shifts.reduce((sum, shift) => sum + shift, 0)') };
}
