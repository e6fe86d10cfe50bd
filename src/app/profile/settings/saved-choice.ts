import { computed, Signal, signal } from '@angular/core';
import { endedSessions } from '@app/core/store/persistence/logout-reset';

/** A choice that shows at once, and goes back when the API does not take it. */
export class SavedChoice {
  private readonly chosen = signal<string | undefined>(undefined);
  readonly value = computed(() => this.chosen() ?? this.saved());
  private newest: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly saved: Signal<string>,
    /** Resolves once `saved` holds what the API has now. */
    private readonly save: (choice: string) => Promise<unknown>,
  ) {}

  /** One after the other: the API keeps what it hears last. What waits ends with the session. */
  pick(choice: string): void {
    this.chosen.set(choice);
    const session = endedSessions();
    const turn = this.newest.then(() => session === endedSessions() && this.save(choice));
    this.newest = turn;
    void turn.then(() => this.newest === turn && this.chosen.set(undefined));
  }
}
