/*
 * Loads the active campaigns when asked to by an action, and reports the outcome with another: the
 * campaigns on success, the error on failure. The request itself is left to GamificationService.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { GamificationService } from './gamification.service';

@Injectable()
export class GamificationEffects {
  private readonly gamificationService = inject(GamificationService);

  readonly loadCampaigns$ = requestEffect({
    on: GamificationActions.loadActiveCampaigns,
    call: () => this.gamificationService.getActiveCampaigns(),
    success: (campaigns) => GamificationActions.loadActiveCampaignsSuccess({ campaigns }),
    failure: (error) => GamificationActions.loadActiveCampaignsFailure({ error }),
    latestOnly: true,
  });
}
