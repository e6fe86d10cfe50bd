import { inject, Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { distinctUntilChanged, filter, map, merge, Observable, switchMap } from 'rxjs';
import { FlightLoad } from '@app/flights/card/flight.model';
import { selectFlightLoads, selectFlightLoadsErrors } from '@app/flights/store/flight.selectors';

/** What stands for a load that nobody can tell. */
export const noLoad = (id: string): FlightLoad => ({ id, value: 'N/A', description: '' });

/**
 * What has come last for a load key. The store keeps an old failure beside a new load, and an old load beside a new
 * failure: only an entry that changes is news.
 */
export function newestLoad(loadKey: Signal<string>): Signal<FlightLoad | undefined> {
  const store = inject(Store);
  const newsOf = <Entry>(selector: (state: object) => Record<string, Entry> | undefined, key: string) =>
    store.select(selector).pipe(
      map((entries) => entries?.[key]),
      distinctUntilChanged(),
      filter((entry) => !!entry),
    ) as Observable<Entry>;
  return toSignal(
    toObservable(loadKey).pipe(
      switchMap((key) =>
        merge(
          newsOf(selectFlightLoadsErrors, key).pipe(map(() => noLoad(key))),
          newsOf(selectFlightLoads, key),
        ),
      ),
    ),
  );
}
