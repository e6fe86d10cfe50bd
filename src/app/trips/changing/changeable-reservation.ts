import { computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, Observable } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { CallEnd } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { ReservationsService } from '@app/trips/reservations.service';
import { CancellationEndService } from './cancellation-end.service';
import { ReservationChanges } from './reservation-changes.service';

/**
 * A reservation that a page shows, and in which it cancels and changes something. Make it where a component injects:
 *
 *     new ChangeableReservation('car 60001', () => this.reservationsService.getCarReservation('60001'))
 */
export class ChangeableReservation<Answer> extends OwnRequest<Answer, []> {
  private readonly ends = inject(CancellationEndService);
  private readonly changes = inject(ReservationChanges);
  private readonly reservations = inject(ReservationsService);

  /** What is from before can only be read. Nor can anything be changed beside something else. */
  readonly isLocked = computed(() => !this.isCurrent() || this.changes.running().includes(this.name));

  constructor(
    private readonly name: string,
    load: () => Observable<Answer>,
  ) {
    super(load);
    this.beginWith(name);
    this.send();
    onNetworkReturn(() => this.retry());
    this.reservations.changes$
      .pipe(
        filter((name) => name === this.name),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.renew());
  }

  /** Something was changed on another page, or may have been. */
  wasChanged(): void {
    this.reservations.noteChange(this.name);
  }

  /** Sends what cancels or changes something, and tells how it ended. Nothing is sent while the reservation is locked. */
  async change<Change>(call: () => Observable<Change>): Promise<CallEnd<Change> | undefined> {
    return this.isLocked() ? undefined : this.changes.send(this.name, call);
  }

  /** What holds after a change, undefined if it doesn't come. A page that has gone would not ask for it. */
  async latest(): Promise<Answer | undefined> {
    if (!this.pending()) this.renew();
    await this.ended;
    return this.isCurrent() ? this.answer() : undefined;
  }

  /**
   * Says why that has failed, also where the page has been left. If nobody knows, the reservation tells whether it is
   * done: `isDone` may not know, either.
   */
  async tellFailure(
    failure: FailedResponse,
    isDone: (answer: Answer) => boolean | undefined,
    refusal?: string,
  ): Promise<void> {
    if (this.ends.tellRefusal(failure, refusal)) return;
    await this.ends.tellWhatHolds(this.latest().then((answer) => answer && isDone(answer)));
  }
}
