/*
 * Turns campaign actions into calls of `GamificationService` and their results into success or
 * failure actions. The three calls that change something also pass through `logged`, which reports
 * them to the analytics; the two that only read do not, and set `latestOnly` instead. A
 * transaction that succeeds starts one of the others, as it asks for new statistics.
 */
import { inject, Injectable } from '@angular/core';
import { tap } from 'rxjs';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { requestEffect } from '@app/core/store/request-effect';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { GamificationService } from './gamification.service';

@Injectable()
export class GamificationEffects {
  private readonly gamificationService = inject(GamificationService);
  private readonly analyticsService = inject(AnalyticsService);

  readonly loadCampaigns$ = requestEffect({
    on: GamificationActions.loadActiveCampaigns,
    call: () => this.gamificationService.getActiveCampaigns(),
    success: (campaigns) => GamificationActions.loadActiveCampaignsSuccess({ campaigns }),
    failure: (error) => GamificationActions.loadActiveCampaignsFailure({ error }),
    latestOnly: true,
  });

  readonly participate$ = requestEffect({
    on: GamificationActions.participateCampaign,
    call: ({ idCampaign, participate }) =>
      this.gamificationService
        .participateCampaign(idCampaign, participate)
        .pipe(this.logged(`${participate ? 'Accept' : 'Decline'} Participation`, idCampaign)),
    // The answer is not used: id and choice are taken from the request, and the reducer needs both
    // to update the right campaign.
    success: (_answer, { idCampaign, participate }) =>
      GamificationActions.participateCampaignSuccess({ campaignId: idCampaign, participate }),
    failure: (error) => GamificationActions.participateCampaignFailure({ error }),
  });

  readonly cancelTransaction$ = requestEffect({
    on: GamificationActions.cancelTransaction,
    // The three fields are picked one by one, so that the action's own `type` does not get into
    // the body.
    call: ({ itinerary_id, section, campaign_id }) =>
      this.gamificationService
        .cancelTransaction({ itinerary_id, section, campaign_id })
        .pipe(this.logged(`Cancel Transaction - Section ${section}`, campaign_id)),
    success: () => GamificationActions.cancelTransactionSuccess(),
    failure: (error) => GamificationActions.cancelTransactionFailure({ error }),
  });

  readonly createTransaction$ = requestEffect({
    on: GamificationActions.createTransaction,
    call: (transaction) =>
      this.gamificationService
        .sendTransaction(transaction)
        .pipe(this.logged(`Send Transaction - Type ${transaction.transactionType}`, transaction.campaignId)),
    // The order counts. `getStatistics` sets `pending` in the reducer and the success clears it;
    // the other way round it would stay set until the statistics had come.
    success: () => [GamificationActions.getStatistics(), GamificationActions.createTransactionSuccess()],
    failure: (error) => GamificationActions.createTransactionFailure({ error }),
  });

  readonly getStatistics$ = requestEffect({
    on: GamificationActions.getStatistics,
    call: () => this.gamificationService.getStatistics(),
    success: (statistics) => GamificationActions.getStatisticsSuccess({ statistics }),
    failure: (error) => GamificationActions.getStatisticsFailure({ error }),
    latestOnly: true,
  });

  /** Reports what has succeeded. */
  private logged(content_type: string, content_id: number) {
    // `tap` with a single callback runs for a value and is skipped on an error, so a failed call
    // is not reported. `void` drops the result, and the success action does not wait for the
    // analytics.
    return tap(() => void this.analyticsService.logSelectContent({ content_type, content_id }));
  }
}
