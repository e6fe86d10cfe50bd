import { effect, signal } from '@angular/core';
import { AnyCreator } from './any-creator';
import { OwnRequest } from './own-request';

/** Whoever is back in the network should not wait for long. */
const longestPause = 30_000;

/**
 * What a page needs sooner or later: whenever the request fails, it is sent again, after a longer pause each time, for
 * as long as the page is there.
 */
export class LastingRequest<Success extends AnyCreator, Failure extends AnyCreator> extends OwnRequest<
  Success,
  Failure
> {
  /** It has failed more than once. Whoever can do without the answer goes on. */
  readonly isLate = signal(false);

  constructor(success: Success, failed: Failure) {
    super(success, failed);
    let pause = 1000;
    effect((onCleanup) => {
      if (!this.failure()) return;
      this.isLate.set(pause > 1000);
      const next = setTimeout(() => this.retry(), pause);
      pause = Math.min(2 * pause, longestPause);
      onCleanup(() => clearTimeout(next));
    });
  }
}
