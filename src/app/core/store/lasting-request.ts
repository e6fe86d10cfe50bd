import { effect, linkedSignal } from '@angular/core';
import { Observable } from 'rxjs';
import { OwnRequest } from './own-request';

const shortestPause = 1000;
/** Whoever is back in the network should not wait for long. */
const longestPause = 30_000;
/** For an answer that others can do without. */
const patience = 10_000;

/**
 * What a page needs sooner or later: whenever the request fails, it is sent again, after a longer pause each time, for
 * as long as the page is there.
 */
export class LastingRequest<Answer, Params extends unknown[]> extends OwnRequest<Answer, Params> {
  /** It has failed more than once, or nothing comes at all. Whoever can do without the answer goes on. */
  readonly isLate = linkedSignal({ source: this.answer, computation: () => false });

  constructor(call: (...params: Params) => Observable<Answer>) {
    super(call);
    let pause = shortestPause;
    effect((onCleanup) => {
      if (!this.failure()) return;
      if (pause > shortestPause) this.isLate.set(true);
      const next = setTimeout(() => this.retry(), pause);
      pause = Math.min(2 * pause, longestPause);
      onCleanup(() => clearTimeout(next));
    });
    effect((onCleanup) => {
      if (!this.pending()) return;
      const end = setTimeout(() => this.isLate.set(true), patience);
      onCleanup(() => clearTimeout(end));
    });
  }
}
