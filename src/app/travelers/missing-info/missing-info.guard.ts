import { Injectable } from '@angular/core';
import { CanActivate } from '@angular/router';
import { askLater } from '@app/account/guards/ask-later';

/** Looks whether codes and mails still reach the member. */
@Injectable({ providedIn: 'root' })
export class MissingInfoGuard implements CanActivate {
  readonly canActivate = askLater(() => import('./missing-info.helper').then((m) => m.MissingInfoHelper));
}
