import { DestroyRef, inject, signal } from '@angular/core';
import { Observable, Subscription } from 'rxjs';

interface Pages<Entry> {
  /** The first one is 1. */
  load: (page: number) => Observable<readonly Entry[]>;
  idOf: (entry: Entry) => unknown;
  /** Whether more may follow a page. None follows an empty one. */
  mayGoOn: (page: readonly Entry[]) => boolean;
}

/**
 * A list that comes page by page, each entry once, wherever it stands by then. A page that has failed is asked for
 * again. Make it where a component injects.
 */
export class GrowingList<Entry> {
  readonly entries = signal<readonly Entry[]>([]);
  readonly state = signal<'open' | 'loading' | 'failed' | 'complete'>('open');

  private pages = 0;
  private request?: Subscription;

  constructor(private readonly source: Pages<Entry>) {
    inject(DestroyRef).onDestroy(() => this.request?.unsubscribe());
  }

  /** Asks for the next page, unless one is on its way or none is left. */
  grow(): void {
    if (this.state() === 'loading' || this.state() === 'complete') return;
    this.state.set('loading');
    this.request = this.source.load(this.pages + 1).subscribe({
      next: (page) => this.add(page),
      error: () => this.state.set('failed'),
    });
  }

  /** Forgets what has come, and asks for the first page. */
  beginAnew(): void {
    this.request?.unsubscribe();
    this.pages = 0;
    this.entries.set([]);
    this.state.set('open');
    this.grow();
  }

  private add(page: readonly Entry[]): void {
    const { idOf, mayGoOn } = this.source;
    const known = new Map(this.entries().map((entry) => [idOf(entry), entry]));
    page.forEach((entry) => known.set(idOf(entry), entry));
    this.entries.set([...known.values()]);
    this.pages++;
    this.state.set(page.length && mayGoOn(page) ? 'open' : 'complete');
  }
}
