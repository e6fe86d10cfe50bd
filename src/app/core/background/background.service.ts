import { inject, Injectable } from '@angular/core';
import { PageInFrontService } from './page-in-front.service';

/** What nobody has asked for yet, in the order in which it gets the line and the processor. */
const order = [
  'network notice',
  'reference data',
  'next taps',
  'pages',
  'outside services',
  'airports',
  'pages aside',
] as const;

export type BackgroundWork = (typeof order)[number];

/** Work that never ends must not hold up what comes after it. */
const PATIENCE = 10_000;

/**
 * Whatever is not for the page in front waits here until that page is complete. Then it comes one after the other, so
 * that a tap has to share a slow network with one thing at most.
 */
@Injectable({ providedIn: 'root' })
export class BackgroundService {
  private readonly pageInFront = inject(PageInFrontService);
  private readonly waiting: { place: number; begin: () => Promise<unknown> }[] = [];
  private isWorking = false;

  /** Does it when its turn has come, and ends as it ends. */
  run<T>(kind: BackgroundWork, work: () => Promise<T>): Promise<T> {
    return new Promise((end) => {
      const begin = () => {
        const result = work();
        end(result);
        return result;
      };
      this.waiting.push({ place: order.indexOf(kind), begin });
      this.waiting.sort((one, other) => one.place - other.place);
      if (!this.isWorking) void this.workThrough();
    });
  }

  /**
   * Fetches what the next taps want at once, when there may be no network: the dialogues that a page opens, and first the
   * page that it leads to. What cannot be had now they ask for again.
   */
  fetchAhead(...loads: (() => Promise<unknown>)[]): void {
    for (const load of loads) this.run('next taps', load).catch(() => undefined);
  }

  private async workThrough(): Promise<void> {
    this.isWorking = true;
    while (this.waiting.length) {
      await this.pageInFront.complete();
      const done = this.waiting.shift()?.begin();
      await Promise.race([done, new Promise((passed) => setTimeout(passed, PATIENCE))]).catch(
        () => undefined,
      );
    }
    this.isWorking = false;
  }
}
