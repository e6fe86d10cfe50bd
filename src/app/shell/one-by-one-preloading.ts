import { inject, Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { catchError, EMPTY, from, Observable, switchMap } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';

/** Loads every page behind the first one, but one after the other, and none while a page in front is loading. */
@Injectable({ providedIn: 'root' })
export class OneByOnePreloading implements PreloadingStrategy {
  private readonly background = inject(BackgroundService);

  preload({ loadComponent, loadChildren }: Route, load: () => Observable<unknown>): Observable<unknown> {
    // Only the file has its turn: a module ends `load` when the pages in it are there, and they come later.
    const file = () => Promise.all([loadComponent?.(), loadChildren?.()]);
    return from(this.background.run('pages', file)).pipe(
      switchMap(load),
      catchError(() => EMPTY),
    );
  }
}
