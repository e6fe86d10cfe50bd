import { DestroyRef, inject, signal } from '@angular/core';
import { Observable, Subscription, tap } from 'rxjs';
import { LastAnswers } from '@app/core/store/last-answers';

interface Pages<Entry> {
  /**
   * Under which the session holds what has come, for the next list of this name. Without one, each begins empty. With
   * another name the list is another one once it is renewed.
   */
  name?: string;
  /** The first one is 1. */
  load: (page: number) => Observable<readonly Entry[]>;
  /** That of a reservation is the name by which its changes are told. */
  idOf: (entry: Entry) => string;
  /** Whether more may follow a page. None follows an empty one. */
  mayGoOn: (page: readonly Entry[]) => boolean;
}

/**
 * A list that comes page by page, each entry once, wherever it stands by then. A page that has failed is asked for
 * again. It begins with what has come before, and what comes takes its place. Make it where a component injects.
 */
export class GrowingList<Entry> {
  readonly entries = signal<readonly Entry[]>([]);
  readonly state = signal<'open' | 'loading' | 'failed' | 'complete'>('open');
  /** Some of it is from before, and has not come anew. */
  readonly isOld = signal(false);
  /** Counts all pages that have ever come: the network works. */
  readonly arrivals = signal(0);

  private readonly lastAnswers = inject(LastAnswers);
  private held: { answer?: Map<string, Entry> } = {};
  private before = new Map<string, Entry>();
  private come = new Map<string, Entry>();
  private pages = 0;
  private request?: Subscription;

  constructor(private readonly source: Pages<Entry>) {
    this.begin();
    inject(DestroyRef).onDestroy(() => this.request?.unsubscribe());
  }

  /** Asks for the next page, unless one is on its way or none is left. */
  grow(): void {
    if (this.state() === 'loading' || this.state() === 'complete') return;
    this.state.set('loading');
    this.request = this.source
      .load(this.pages + 1)
      // What can't be added has failed, too.
      .pipe(tap((page) => this.add(page)))
      .subscribe({ error: () => this.state.set('failed') });
  }

  /** Asks for all that has come once more. */
  renew(): void {
    this.request?.unsubscribe();
    this.begin();
    this.grow();
  }

  private begin(): void {
    this.held = this.lastAnswers.placeOf(this.source.name);
    const { answer } = this.held;
    this.before = answer ?? new Map();
    this.come = new Map();
    this.pages = 0;
    this.entries.set([...this.before.values()]);
    this.isOld.set(!!answer);
    this.state.set('open');
  }

  private add(page: readonly Entry[]): void {
    const { idOf, mayGoOn } = this.source;
    page.forEach((entry) => this.come.set(idOf(entry), entry));
    this.pages++;
    this.arrivals.update((count) => count + 1);
    const isComplete = !page.length || !mayGoOn(page);
    const isOld = !isComplete && this.come.size < this.before.size;
    // The new ones first, then the rest of those from before.
    this.held.answer = new Map(isOld ? [...this.come, ...this.before, ...this.come] : this.come);
    this.entries.set([...this.held.answer.values()]);
    this.isOld.set(isOld);
    this.state.set(isComplete ? 'complete' : 'open');
    if (isOld) this.grow();
  }
}
