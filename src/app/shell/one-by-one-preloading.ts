import { inject, Injectable } from '@angular/core';
import { PreloadingStrategy, Route, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, from, Observable, switchMap } from 'rxjs';
import { BackgroundService, BackgroundWork } from '@app/core/background/background.service';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';

/** Loads every page behind the first one, but one after the other, and none while a page in front is loading. */
@Injectable({ providedIn: 'root' })
export class OneByOnePreloading implements PreloadingStrategy {
  private readonly background = inject(BackgroundService);
  private readonly router = inject(Router);
  private readonly session = inject(Store).selectSignal(selectCurrentSession);

  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    // Only the file has its turn: a module ends `load` when the pages in it are there, and they come later.
    const file = () => Promise.all([route.loadComponent?.(), route.loadChildren?.()]);
    return from(this.background.run(this.kindOf(route), file)).pipe(
      switchMap(load),
      catchError(() => EMPTY),
    );
  }

  private kindOf(route: Route): BackgroundWork {
    if (!this.session()) return 'pages';
    if (route.data?.['isNextTap']) return 'next taps';
    // Members live in the features. Beside them stand the ways to a login, and pages to which few are sent.
    const isAside = !!route.loadComponent && !route.children && this.router.config.includes(route);
    return isAside ? 'pages aside' : 'pages';
  }
}
