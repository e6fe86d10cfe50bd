import { inject, Injectable } from '@angular/core';
import { PreloadingStrategy, Route, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, from, Observable, switchMap } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';

/** Loads every page behind the first one, but one after the other, and none while a page in front is loading. */
@Injectable({ providedIn: 'root' })
export class OneByOnePreloading implements PreloadingStrategy {
  private readonly background = inject(BackgroundService);
  private readonly router = inject(Router);
  private readonly session = inject(Store).selectSignal(selectCurrentSession);

  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    const { children, loadComponent, loadChildren } = route;
    // Only the file has its turn: a module ends `load` when the pages in it are there, and they come later.
    const file = () => Promise.all([loadComponent?.(), loadChildren?.()]);
    // Members live in the features. Beside them stand the ways to a login, and pages to which few are sent.
    const isAside = !!loadComponent && !children && this.router.config.includes(route);
    const kind = this.session() && isAside ? 'pages aside' : 'pages';
    return from(this.background.run(kind, file)).pipe(
      switchMap(load),
      catchError(() => EMPTY),
    );
  }
}
