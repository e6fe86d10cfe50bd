import { computed, inject, signal } from '@angular/core';
import { Observable } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { LastAnswers } from './last-answers';
import { OutcomeService } from './outcome.service';

/**
 * What a page asks of a service, and what its newest request has brought. Older requests don't count, nor those of other
 * pages:
 *
 *     readonly policy = new OwnRequest((id: string) => this.insuranceService.getReservation(id));
 *     this.policy.send(id);
 *
 * Make it where a component injects.
 */
export class OwnRequest<Answer, Params extends unknown[]> {
  protected readonly outcomes = inject(OutcomeService);
  private readonly lastAnswers = inject(LastAnswers);
  private newest?: Params;
  private heldAs?: string;

  /** The last answer. It stays while the next request is under way, and when that fails. */
  readonly answer = signal<Answer | undefined>(undefined);
  /** How the newest request has failed. */
  readonly failure = signal<FailedResponse | undefined>(undefined);
  readonly pending = signal(false);
  /** The newest request has brought the answer. */
  readonly isCurrent = signal(false);
  /** There is an answer, but only one from before: it may be out of date. */
  readonly isOld = computed(() => !!this.answer() && !this.isCurrent());
  /** Resolves once the newest request has ended. */
  ended = Promise.resolve();

  constructor(private readonly call: (...params: Params) => Observable<Answer>) {}

  /** Begins with the last answer that the session holds under this name, and holds there what comes. */
  beginWith(name: string): this {
    this.heldAs = name;
    this.answer.set(this.lastAnswers.placeOf<Answer>(name).answer);
    return this;
  }

  send(...params: Params): void {
    const place = this.lastAnswers.placeOf<Answer>(this.heldAs);
    // What was changed since stays for one request, so that the page doesn't jump, and no longer.
    if (this.heldAs && this.pending()) this.answer.set(place.answer);
    this.newest = params;
    this.pending.set(true);
    this.isCurrent.set(false);
    this.failure.set(undefined);
    this.ended = this.outcomes
      .ofCall(() => this.call(...params))
      .then((end) => {
        if (this.newest !== params) return;
        this.pending.set(false);
        if (end && !end.failure) {
          this.answer.set(end.answer);
          this.isCurrent.set(true);
          place.answer = end.answer;
        } else {
          this.failure.set(end?.failure);
          // The member has it no more.
          if (end?.failure.status === 404) place.answer = undefined;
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
    if (this.newest) this.send(...this.newest);
  }
}
