import { inject, Injectable, signal } from '@angular/core';
import { Action } from '@ngrx/store';
import { Subject } from 'rxjs';
import { FailedResponse, isRefusal, wasNotSent } from '@app/core/http/failed-response';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { AnyCreator } from '@app/core/store/any-creator';
import { LastAnswers } from '@app/core/store/last-answers';
import { OutcomeService } from '@app/core/store/outcome.service';

/**
 * Cancels and changes reservations: one thing at a time in each, though its page is left meanwhile, and opened again.
 * They are named as "car 60001".
 */
@Injectable({ providedIn: 'root' })
export class ReservationChanges {
  private readonly outcomes = inject(OutcomeService);
  private readonly lastAnswers = inject(LastAnswers);
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly ends = new Subject<string>();
  private readonly underWay = signal<readonly string[]>([]);

  /** The reservations in which something is under way. */
  readonly running = this.underWay.asReadonly();
  /** The reservation in which something has ended: what is known of it may not hold any more. */
  readonly ended$ = this.ends.asObservable();

  /** Tells how a request has ended, as `OutcomeService` does. Nothing is sent while another one is under way. */
  async send<Ends extends AnyCreator[]>(
    reservation: string,
    request: Action,
    ...ends: Ends
  ): Promise<ReturnType<Ends[number]> | undefined> {
    if (this.running().includes(reservation)) return undefined;
    this.underWay.update((names) => [...names, reservation]);
    void this.loadingHelper.present();
    const end = await this.outcomes.of(request, ...ends);
    await this.loadingHelper.dismiss();
    this.underWay.update((names) => names.filter((name) => name !== reservation));
    const failed: FailedResponse = { error: null, ...end };
    // What the API refuses, in words, has changed nothing.
    if (isRefusal(failed) && typeof failed.error?.error === 'string') this.ends.next(reservation);
    else if (end && !wasNotSent(failed)) this.note(reservation);
    return end;
  }

  /** What is known of a reservation may not hold any more, whoever has changed it. */
  note(reservation: string): void {
    this.lastAnswers.forget(reservation);
    this.ends.next(reservation);
  }
}
