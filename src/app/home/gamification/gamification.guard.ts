/*
 * Lets the navigation pass at once and only sets off the asking, so the page doesn't wait for it.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { CanActivate } from '@angular/router';
import { defer, switchMap } from 'rxjs';
import { askLater } from '@app/account/guards/ask-later';

/** Invites to a campaign of the member's airline, or to its game. */
@Injectable({ providedIn: 'root' })
export class GamificationGuard implements CanActivate {
  private readonly injector = inject(Injector);
  /**
   * With defer the import starts on subscription, not when the guard is created.
   */
  private readonly ask = askLater(() =>
    defer(() => import('./campaign-dialogues.service')).pipe(
      switchMap(({ CampaignDialogues }) => this.injector.get(CampaignDialogues).offer$()),
    ),
  );

  canActivate(): boolean {
    this.ask();
    return true;
  }
}
