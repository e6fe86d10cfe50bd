/*
 * Turns the network plugin's events into one stream that all subscribers share, and takes the
 * present state from the browser instead.
 */
import { Injectable } from '@angular/core';
import { Network } from '@capacitor/network';
import { Observable, share } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class NetworkStatusService {
  /** True at each change to connected, false at each loss. */
  readonly changes$ = new Observable<boolean>((subscriber) => {
    const listener = Network.addListener('networkStatusChange', ({ connected }) =>
      subscriber.next(connected),
    );
    return async () => (await listener).remove();
  }).pipe(share());

  /**
   * `changes$` keeps no last value: a new subscriber hears nothing before the next change, and has
   * to look here first.
   */
  get online(): boolean {
    return navigator.onLine;
  }
}
