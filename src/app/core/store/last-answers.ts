import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { sessionEnds } from './persistence/logout-reset';

interface Place<Answer> {
  answer?: Answer;
}

/**
 * What the API has answered last, for whoever opens it again: by then there may be no network. It stays in memory, and
 * until the session ends. What belongs to a reservation has a name that begins with that of the reservation:
 * "flight 70001", "flight 70001 payment".
 */
@Injectable({ providedIn: 'root' })
export class LastAnswers {
  private readonly places = new Map<string, Place<unknown>>();

  constructor() {
    sessionEnds()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.places.clear());
  }

  /**
   * Where an answer is held. Whoever asks takes its place before: an answer that comes after the session, or after a
   * change, goes into one that is forgotten. Without a name it is forgotten anyway.
   */
  placeOf<Answer>(name?: string): Place<Answer> {
    if (!name) return {};
    if (!this.places.has(name)) this.places.set(name, {});
    return this.places.get(name) as Place<Answer>;
  }

  /** It was changed: nothing shows it as it was before, no list either. */
  forget(reservation: string): void {
    for (const [name, { answer }] of this.places) {
      if (`${name} `.startsWith(`${reservation} `)) this.places.delete(name);
      if (answer instanceof Map) answer.delete(reservation);
    }
  }
}
