import { DestroyRef, inject, Injectable } from '@angular/core';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { PageInFrontService } from './page-in-front.service';

/** What nobody has asked for yet, in the order in which it gets the line and the processor. */
const order = [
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

interface Work {
  place: number;
  begin: () => Promise<unknown>;
}

/**
 * Whatever is not for the page in front waits here until that page is complete. Then it comes one after the other, so
 * that a tap has to share a slow network with one thing at most.
 */
@Injectable({ providedIn: 'root' })
export class BackgroundService {
  private readonly pageInFront = inject(PageInFrontService);
  private waiting: Work[] = [];
  private isWorking = false;

  /** Does it when its turn has come, and ends as it ends. */
  run<T>(kind: BackgroundWork, work: () => Promise<T>): Promise<T> {
    return new Promise((end) => {
      this.add(kind, () => {
        const result = work();
        end(result);
        return result;
      });
    });
  }

  /**
   * Fetches what the next taps want at once, when there may be no network: the dialogues that a page opens, and first the
   * page that it leads to. What cannot be had now they ask for again. Call it where a component injects.
   */
  fetchAhead(...loads: (() => Promise<unknown>)[]): void {
    const fetches = loads.map((load) => this.add('next taps', load));
    const session = endedSessions();
    inject(DestroyRef).onDestroy(() => {
      // What has closed may open again.
      if (session === endedSessions()) return;
      // For them the page would stay in memory, with all that it knows of the member.
      this.waiting = this.waiting.filter((work) => !fetches.includes(work));
    });
  }

  private add(kind: BackgroundWork, begin: Work['begin']): Work {
    const work = { place: order.indexOf(kind), begin };
    this.waiting.push(work);
    this.waiting.sort((one, other) => one.place - other.place);
    if (!this.isWorking) void this.workThrough();
    return work;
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
