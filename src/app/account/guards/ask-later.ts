import { inject } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import {
  catchError,
  EMPTY,
  exhaustMap,
  filter,
  first,
  ObservableInput,
  Subject,
  switchMap,
  takeUntil,
} from 'rxjs';
import { readLocal } from '@app/core/phone/local-storage';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';

/**
 * For guards that let everybody in and may have something to ask: the page opens at once, the question comes after it,
 * and so does the code for it. Call this where the guard injects, and what it gives at each navigation.
 */
export function askLater(ask: () => ObservableInput<unknown>): () => void {
  const router = inject(Router);
  const sessionEnd$ = sessionEnds();
  const navigations = new Subject<void>();

  const look$ = () =>
    router.events.pipe(
      first((event) =>
        [NavigationEnd, NavigationCancel, NavigationError].some((kind) => event instanceof kind),
      ),
      // Where another guard has refused the page, it has something more urgent to say.
      filter((event) => event instanceof NavigationEnd),
      switchMap(ask),
      // Without a network the next page asks.
      catchError(() => EMPTY),
      takeUntil(sessionEnd$),
    );
  // One look at a time is enough, however many guarded pages open meanwhile.
  navigations.pipe(exhaustMap(look$)).subscribe();

  return () => {
    // The first thing that a new member sees on the home tab is its tutorial.
    if (readLocal('first_time_tutorial') === 'true') navigations.next();
  };
}
