import { inject, Injector, Type } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import {
  catchError,
  EMPTY,
  exhaustMap,
  filter,
  first,
  Observable,
  Subject,
  switchMap,
  takeUntil,
} from 'rxjs';
import { readLocal } from '@app/core/phone/local-storage';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';

/** A service that asks if there is something to ask. */
interface Asker {
  /** Ends with the dialogue, or without any. */
  ask$(): Observable<unknown>;
}

/**
 * The `canActivate` of a guard that lets everybody in and may have something to ask: the page opens at once, the
 * question comes after it, and so does the code for it.
 */
export function askLater(load: () => Promise<Type<Asker>>): () => boolean {
  const router = inject(Router);
  const injector = inject(Injector);
  const sessionEnd$ = sessionEnds();
  const navigations = new Subject<void>();

  const ask$ = () =>
    router.events.pipe(
      first((event) =>
        [NavigationEnd, NavigationCancel, NavigationError].some((kind) => event instanceof kind),
      ),
      // Where another guard has refused the page, it has something more urgent to say.
      filter((event) => event instanceof NavigationEnd),
      switchMap(load),
      switchMap((asker) => injector.get(asker).ask$()),
      // Without a network the next page asks.
      catchError(() => EMPTY),
      takeUntil(sessionEnd$),
    );
  // One look at a time is enough, however many guarded pages open meanwhile.
  navigations.pipe(exhaustMap(ask$)).subscribe();

  return () => {
    // The first thing that a new member sees on the home tab is its tutorial.
    if (readLocal('first_time_tutorial') === 'true') navigations.next();
    return true;
  };
}
