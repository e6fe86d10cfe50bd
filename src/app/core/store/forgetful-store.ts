import { Injectable, Signal, untracked } from '@angular/core';
import { SelectSignalOptions, Store } from '@ngrx/store';
import { sessionEnds } from './persistence/logout-reset';

type LetGo = () => unknown;

/**
 * A selector keeps the state that it has seen last, and a signal its value, until somebody asks again; after
 * the session that may be never. This store makes them all let go, so that nothing of the member stays in memory.
 */
@Injectable()
export class ForgetfulStore<T = object> extends Store<T> {
  /** Weakly, because those of a page go with it. */
  private holders: WeakRef<LetGo>[] = [];
  private readonly known = new WeakSet<LetGo>();
  /** By selector. */
  private readonly signals = new WeakMap<object, Signal<unknown>>();

  private readonly forgetting = sessionEnds().subscribe(() => this.forget());

  // The parent has many signatures, and callers see only those.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  override select(selector: any): any {
    this.watch(selector.release);
    return super.select(selector);
  }

  override selectSignal<K>(selector: (state: T) => K, options?: SelectSignalOptions<K>): Signal<K> {
    // Lists make thousands of cards that ask for the same.
    const shared = options ? undefined : this.signals.get(selector);
    if (shared) return shared as Signal<K>;

    const signal = super.selectSignal(selector, options);
    if (!options) this.signals.set(selector, signal);
    this.watch((selector as { release?: LetGo }).release);
    // Read anew, it drops its old value.
    this.watch(signal);
    return signal;
  }

  private watch(holder?: LetGo): void {
    if (!holder || this.known.has(holder)) return;
    this.known.add(holder);
    this.holders.push(new WeakRef(holder));
  }

  private forget(): void {
    this.holders = this.holders.filter((holder) => holder.deref());
    untracked(() => this.holders.forEach((holder) => holder.deref()?.()));
  }
}
