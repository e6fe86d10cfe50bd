import { inject, Injectable, Injector } from '@angular/core';
import { CanActivate, NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import { catchError, EMPTY, exhaustMap, filter, first, Subject, switchMap, takeUntil } from 'rxjs';
import { readLocal } from '@app/core/phone/local-storage';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';

/**
 * Looks whether codes and mails still reach the member. The page opens at once; whatever there is to ask comes after
 * it, and so does the code for it.
 */
@Injectable({ providedIn: 'root' })
export class MissingInfoGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly navigations = new Subject<void>();

  constructor() {
    const sessionEnd$ = sessionEnds();
    // One look at a time is enough, however many guarded pages open meanwhile.
    this.navigations.pipe(exhaustMap(() => this.ask$().pipe(takeUntil(sessionEnd$)))).subscribe();
  }

  canActivate(): boolean {
    // The first thing that a new member sees on the home tab is its tutorial.
    if (readLocal('first_time_tutorial') === 'true') this.navigations.next();
    return true;
  }

  private ask$() {
    return this.router.events.pipe(
      first((event) =>
        [NavigationEnd, NavigationCancel, NavigationError].some((kind) => event instanceof kind),
      ),
      // Where another guard has refused the page, it has something more urgent to say.
      filter((event) => event instanceof NavigationEnd),
      switchMap(() => import('./missing-info.helper')),
      switchMap(({ MissingInfoHelper }) => this.injector.get(MissingInfoHelper).ask$()),
      // Without a network the next page asks.
      catchError(() => EMPTY),
    );
  }
}
