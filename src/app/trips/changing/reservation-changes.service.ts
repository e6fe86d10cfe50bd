import { inject, Injectable, signal } from '@angular/core';
import { Observable } from 'rxjs';
import { isRefusal, wasNotSent } from '@app/core/http/failed-response';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { CallEnd, OutcomeService } from '@app/core/store/outcome.service';
import { ReservationsService } from '@app/trips/reservations.service';

/**
 * Cancels and changes reservations: one thing at a time in each, though its page is left meanwhile, and opened again.
 * They are named as "car 60001".
 */
@Injectable({ providedIn: 'root' })
export class ReservationChanges {
  private readonly outcomes = inject(OutcomeService);
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly reservations = inject(ReservationsService);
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
      this.reservations.noteAttempt(reservation);
    else if (!wasNotSent(failure)) this.reservations.noteChange(reservation);
    return end;
  }
}
