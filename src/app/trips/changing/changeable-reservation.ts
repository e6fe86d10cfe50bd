import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, Observable } from 'rxjs';
import { FailedResponse, isRefusal, wasNotSent } from '@app/core/http/failed-response';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { CallEnd, OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { ReservationsService } from '@app/trips/reservations.service';
import { CancellationEndService } from './cancellation-end.service';

/**
 * A reservation that a page shows, and in which it cancels and changes something. Make it where a component injects:
 *
 *     new ChangeableReservation('car 60001', () => this.reservationsService.getCarReservation('60001'))
 */
export class ChangeableReservation<Answer> extends OwnRequest<Answer, []> {
  private readonly ends = inject(CancellationEndService);
  private readonly changes = inject(ReservationChanges);
  private readonly reservationsService = inject(ReservationsService);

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
    this.reservationsService.changes$
      .pipe(
        filter((name) => name === this.name),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.renew());
  }

  /** Something was changed on another page, or may have been. */
  wasChanged(): void {
    this.reservationsService.noteChange(this.name);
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

/**
 * Cancels and changes reservations: one thing at a time in each, though its page is left meanwhile, and opened again.
 * They are named as "car 60001".
 */
@Injectable({ providedIn: 'root' })
export class ReservationChanges {
  private readonly outcomes = inject(OutcomeService);
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly reservationsService = inject(ReservationsService);
  private readonly underWay = signal<readonly string[]>([]);

  /** The reservations in which something is under way. */
  readonly running = this.underWay.asReadonly();

  /** Tells how a call has ended, as `OutcomeService` does. Nothing is sent while another one is under way. */
  async send<Answer>(
    reservation: string,
    call: () => Observable<Answer>,
  ): Promise<CallEnd<Answer> | undefined> {
    if (this.running().includes(reservation)) return undefined;
    this.underWay.update((names) => [...names, reservation]);
    void this.loadingHelper.present();
    const end = await this.outcomes.ofCall(call);
    await this.loadingHelper.dismiss();
    this.underWay.update((names) => names.filter((name) => name !== reservation));
    if (!end) return undefined;
    const { failure = { error: null } } = end;
    // What the API refuses, in words, has changed nothing.
    if (isRefusal(failure) && typeof failure.error?.error === 'string')
      this.reservationsService.noteAttempt(reservation);
    else if (!wasNotSent(failure)) this.reservationsService.noteChange(reservation);
    return end;
  }
}
