import { inject, Injectable, Injector } from '@angular/core';
import { CanActivate } from '@angular/router';
import { defer, switchMap } from 'rxjs';
import { askLater } from '@app/account/guards/ask-later';

/** Looks whether codes and mails still reach the member. */
@Injectable({ providedIn: 'root' })
export class MissingInfoGuard implements CanActivate {
  private readonly injector = inject(Injector);
  private readonly ask = askLater(() =>
    defer(() => import('./missing-info.helper')).pipe(
      switchMap(({ MissingInfoHelper }) => this.injector.get(MissingInfoHelper).ask$()),
    ),
  );

  canActivate(): boolean {
    this.ask();
    return true;
  }
}
