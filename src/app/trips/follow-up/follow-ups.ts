import { firstValueFrom, Observable, retry } from 'rxjs';
import { endedSessions } from '@app/core/store/persistence/logout-reset';

/** Follows up each booking once, wherever the member is by then. What fails is left to the next start. */
export abstract class FollowUps<Reservation, Result> {
  private readonly begun = new Map<string, Promise<Result | undefined>>();

  protected abstract load(booking: string): Observable<Reservation>;
  protected abstract followUp(reservation: Reservation, booking: string): Promise<Result> | Result;

  begin(booking: string): Promise<unknown> {
    const end = this.run(booking).catch((error) => void console.warn(error));
    this.begun.set(booking, end);
    return end;
  }

  /** What has come of a booking, for the first page that asks. Other trips have no follow-up. */
  take(booking: string): Promise<Result | undefined> | undefined {
    const end = this.begun.get(booking);
    this.begun.delete(booking);
    return end;
  }

  private async run(booking: string): Promise<Result | undefined> {
    const sessions = endedSessions();
    const reservation = await firstValueFrom(this.load(booking).pipe(retry({ count: 2, delay: 5000 })));
    return endedSessions() === sessions ? this.followUp(reservation, booking) : undefined;
  }
}
