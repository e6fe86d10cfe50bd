import { computed, inject, signal } from '@angular/core';
import { Action } from '@ngrx/store';
import { AnyCreator } from './any-creator';
import { LastAnswers } from './last-answers';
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
  private readonly lastAnswers = inject(LastAnswers);
  private readonly failures: Failures;
  private newest?: Action;
  private heldAs?: string;

  /** The last answer. It stays while the next request is under way, and when that fails. */
  readonly answer = signal<ReturnType<Success> | undefined>(undefined);
  /** How the newest request has failed. */
  readonly failure = signal<ReturnType<Failures[number]> | undefined>(undefined);
  readonly pending = signal(false);
  /** The newest request has brought the answer. */
  readonly isCurrent = signal(false);
  /** There is an answer, but only one from before: it may be out of date. */
  readonly isOld = computed(() => !!this.answer() && !this.isCurrent());
  /** Resolves once the newest request has ended. */
  ended = Promise.resolve();

  constructor(
    private readonly success: Success,
    ...failures: Failures
  ) {
    this.failures = failures;
  }

  /** Begins with the last answer that the session holds under this name, and holds there what comes. */
  beginWith(name: string): this {
    this.heldAs = name;
    this.answer.set(this.lastAnswers.placeOf<ReturnType<Success>>(name).answer);
    return this;
  }

  send(request: Action): void {
    const place = this.lastAnswers.placeOf<ReturnType<Success>>(this.heldAs);
    // What was changed since stays for one request, so that the page doesn't jump, and no longer.
    if (this.heldAs && this.pending()) this.answer.set(place.answer);
    this.newest = request;
    this.pending.set(true);
    this.isCurrent.set(false);
    this.failure.set(undefined);
    this.ended = this.outcomes.of(request, this.success, ...this.failures).then((end) => {
      if (this.newest !== request) return;
      this.pending.set(false);
      if (end?.type === this.success.type) {
        this.answer.set(end as ReturnType<Success>);
        this.isCurrent.set(true);
        place.answer = end as ReturnType<Success>;
      } else {
        this.failure.set(end as ReturnType<Failures[number]> | undefined);
        // The member has it no more.
        if ((end as { status?: number } | undefined)?.status === 404) place.answer = undefined;
        // What was changed since doesn't stay as it was before.
        if (this.heldAs) this.answer.set(place.answer);
      }
    });
  }

  /** Whoever calls this sends another request: until then the page waits. */
  ignoreAnswer(): void {
    this.newest = undefined;
  }

  /** Asks once more for what has not come. */
  retry(): void {
    if (this.failure()) this.renew();
  }

  /** Asks once more, whatever has come. */
  renew(): void {
    if (this.newest) this.send({ ...this.newest });
  }
}
