import { afterEach, beforeEach, vi } from 'vitest';

// For what hangs: a busy machine may take its time.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });
const { waitFor, waitUntil } = vi;
vi.waitFor = (callback, options = 30_000) => waitFor(callback, options);
vi.waitUntil = (callback, options = 30_000) => waitUntil(callback, options);

/** Nothing has a size or a place here. */
class BlindObserver {
  observe = () => undefined;
  disconnect = () => undefined;
}
vi.stubGlobal('ResizeObserver', BlindObserver);
vi.stubGlobal('IntersectionObserver', BlindObserver);
Element.prototype.scrollIntoView = () => undefined;

const { setTimeout } = globalThis;

/**
 * All tests share one window. It draws its frames by `setTimeout`: one that was asked for while a test fakes the
 * clock would never come, nor would any later one, in whatever file. So what is pending runs first, and whatever
 * that asks for gets the real clock.
 */
afterEach(() => {
  if (vi.isFakeTimers()) {
    globalThis.setTimeout = setTimeout;
    vi.runOnlyPendingTimers();
  }
  // eslint-disable-next-line no-restricted-properties
  vi.useRealTimers();
});

/** In that window no dialogue of one test may cover the pages of the next, nor one that comes late. */
beforeEach(() =>
  document
    .querySelectorAll('ion-modal, ion-popover, ion-action-sheet, ion-alert, ion-loading')
    .forEach((overlay) => overlay.remove()),
);
