import { DestroyRef, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';

/** One picture or request that hangs must not hold up everything else. */
const PATIENCE = 10_000;

/** The processor has nothing to do. */
export const nextRest = () =>
  new Promise<unknown>((rest) =>
    'requestIdleCallback' in globalThis
      ? requestIdleCallback(rest, { timeout: 1000 })
      : setTimeout(rest, 100),
  );

/** Tells when the page that a member looks at has all that it needs. Until then, nothing else may slow it down. */
@Injectable({ providedIn: 'root' })
export class PageInFrontService {
  private readonly router = inject(Router);
  private readonly app = inject(DestroyRef);

  private readonly awaited = new Set<{ until: number }>();

  /** Something begins that a member waits for. Gives the function that tells its end. */
  awaits(): () => void {
    const one = { until: performance.now() + PATIENCE };
    this.awaited.add(one);
    return () => this.awaited.delete(one);
  }

  /** Never, once the app has ended. */
  async complete(): Promise<void> {
    const end = performance.now() + PATIENCE;
    do {
      await nextRest();
      if (this.app.destroyed) await new Promise(() => undefined);
    } while (this.isLoading() && performance.now() < end);
  }

  private isLoading(): boolean {
    return (
      !!this.router.currentNavigation() ||
      [...this.awaited].some(({ until }) => performance.now() < until) ||
      [...document.images].some((image) => !image.complete && isOnScreen(image)) ||
      // It stands, but its transition has not begun.
      !!document.querySelector('.ion-page-invisible')
    );
  }
}

/** Other pictures may wait until the member comes near them. */
function isOnScreen(image: HTMLImageElement): boolean {
  const { top, right, bottom, left } = image.getBoundingClientRect();
  return top < innerHeight && bottom > 0 && left < innerWidth && right > 0;
}
