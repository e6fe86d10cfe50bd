import type { Locator, Page } from '@playwright/test';

/** Whether the first of these stands on the screen, for `timeTap`. */
export const isVisible = (selector: string) =>
  `document.querySelector('${selector}')?.checkVisibility({ opacityProperty: true, visibilityProperty: true })`;

/**
 * With the processor slowed four times: taps, and counts from when the page hears of it until it has drawn a frame in
 * which this is true.
 */
export async function timeTap(page: Page, place: Locator, isTrue: string): Promise<number> {
  const { x, y, width, height } = (await place.boundingBox())!;
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.evaluate(`time = new Promise((drawn) => {
    const frame = () => new Promise(requestAnimationFrame);
    const task = () => scheduler.postTask(() => {}, { priority: 'user-blocking' });
    const begin = async () => {
      const tapped = performance.now();
      do {
        await frame();
        // It is drawn. Where the next one follows at once, tasks have to wait.
        await Promise.race([frame(), task()]);
      } while (!(${isTrue}));
      drawn(performance.now() - tapped);
    };
    addEventListener('click', begin, { capture: true, once: true });
  }), undefined`);
  await page.touchscreen.tap(x + width / 2, y + height / 2);
  const time = await page.evaluate<number>('time');
  await phone.detach();
  return time;
}

export const median = (times: number[]) => `${times.sort((a, b) => a - b)[times.length >> 1].toFixed(0)} ms`;
