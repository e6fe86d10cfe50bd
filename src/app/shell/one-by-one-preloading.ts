import { inject, Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, from, Observable, switchMap } from 'rxjs';
import { homeGuard } from '@app/account/guards/home.guard';
import { BackgroundService } from '@app/core/background/background.service';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';

/** Loads every page behind the first one, but one after the other, and none while a page in front is loading. */
@Injectable({ providedIn: 'root' })
export class OneByOnePreloading implements PreloadingStrategy {
  private readonly background = inject(BackgroundService);
  private readonly session = inject(Store).selectSignal(selectCurrentSession);

  preload(
    { canMatch, loadComponent, loadChildren }: Route,
    load: () => Observable<unknown>,
  ): Observable<unknown> {
    // Only the file has its turn: a module ends `load` when the pages in it are there, and they come later.
    const file = () => Promise.all([loadComponent?.(), loadChildren?.()]);
    // Members have left the pages that lead to a login behind, and others are for the few whom the app sends there.
    const isOfOthers = !!this.session() && !!canMatch && !canMatch.includes(homeGuard);
    return from(this.background.run(isOfOthers ? 'pages of others' : 'pages', file)).pipe(
      switchMap(load),
      catchError(() => EMPTY),
    );
  }
}
