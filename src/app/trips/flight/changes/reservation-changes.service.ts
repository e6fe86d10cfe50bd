import { Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';

/** What is being cancelled or changed in reservations. Their pages come and go meanwhile. */
@Injectable({ providedIn: 'root' })
export class ReservationChanges {
  private readonly ends = new Subject<string>();

  /** The ids of the reservations. */
  readonly running = signal<readonly string[]>([]);
  /** Of each reservation that may be another one from then on. */
  readonly ended$ = this.ends.asObservable();
}
