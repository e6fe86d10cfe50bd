import { Injectable } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { firstValueFrom, from, Observable } from 'rxjs';

/**
 * Loads every page behind the first one, but one after the other: on a slow network a tap then competes with one
 * file, not with all.
 */
@Injectable({ providedIn: 'root' })
export class OneByOnePreloading implements PreloadingStrategy {
  private last: Promise<unknown> = Promise.resolve();

  preload(_route: Route, load: () => Observable<unknown>): Observable<unknown> {
    this.last = this.last.then(() => firstValueFrom(load(), { defaultValue: null })).catch(() => null);
    return from(this.last);
  }
}
