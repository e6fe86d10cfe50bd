import { Injectable } from '@angular/core';
import { CanActivate } from '@angular/router';
import { askLater } from '@app/account/guards/ask-later';

/** Invites to a campaign of the member's airline, or to its game. */
@Injectable({ providedIn: 'root' })
export class GamificationGuard implements CanActivate {
  readonly canActivate = askLater(() =>
    import('./campaign-dialogues.service').then((m) => m.CampaignDialogues),
  );
}
