import { inject, signal } from '@angular/core';
import { Action } from '@ngrx/store';
import { AnyCreator } from './any-creator';
import { OutcomeService } from './outcome.service';

/**
 * What a page asks for, and what its newest request has brought. Older requests don't count, nor those of other pages:
 *
 *     readonly rooms = new OwnRequest(HotelRoomsActions.getRoomsSuccess, HotelRoomsActions.getRoomsFailure);
 *     this.rooms.send(HotelRoomsActions.getRooms({ params }));
 *
 * Make it where a component injects.
 */
export class OwnRequest<Success extends AnyCreator, Failures extends AnyCreator[]> {
  private readonly outcomes = inject(OutcomeService);
  private readonly failures: Failures;
  private newest?: Action;

  /** The last answer. It stays while the next request is under way, and when that fails. */
  readonly answer = signal<ReturnType<Success> | undefined>(undefined);
  /** How the newest request has failed. */
  readonly failure = signal<ReturnType<Failures[number]> | undefined>(undefined);
  readonly pending = signal(false);
  /** Resolves once the newest request has ended. */
  ended = Promise.resolve();

  constructor(
    private readonly success: Success,
    ...failures: Failures
  ) {
    this.failures = failures;
  }

  send(request: Action): void {
    this.newest = request;
    this.pending.set(true);
    this.failure.set(undefined);
    this.ended = this.outcomes.of(request, this.success, ...this.failures).then((end) => {
      if (this.newest !== request) return;
      this.pending.set(false);
      if (end?.type === this.success.type) this.answer.set(end as ReturnType<Success>);
      else this.failure.set(end as ReturnType<Failures[number]> | undefined);
    });
  }

  /** Whoever calls this sends another request: until then the page waits. */
  ignoreAnswer(): void {
    this.newest = undefined;
  }

  /** Asks once more for what has not come. */
  retry(): void {
    if (this.newest && this.failure()) this.send({ ...this.newest });
  }
}
