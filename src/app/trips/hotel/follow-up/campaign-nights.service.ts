/*
 * Reports the nights of a booked stay to the campaign the member takes part in, and dispatches
 * their withdrawal when the stay is cancelled. Sending loads campaigns and statistics together,
 * asks whether a transaction may be sent, then waits for its outcome. A failure that wasNotSent
 * picks out is thrown, so that the caller can repeat the whole step; other failures end quietly in
 * undefined. Withdrawing needs the campaigns alone and waits for no outcome.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, forkJoin } from 'rxjs';
import { wasNotSent } from '@app/core/http/failed-response';
import { OutcomeService } from '@app/core/store/outcome.service';
import {
  GamificationCampaign,
  GamificationSection,
  GamificationTransactionType,
} from '@app/core/store/shared/gamification/gamification.model';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { GamificationService } from '@app/rewards/campaigns/gamification.service';
import { HotelItinerary, isCancelled } from '../hotel-itinerary.model';

const { cancelTransaction, createTransaction, createTransactionSuccess, createTransactionFailure } =
  GamificationActions;

export interface CountedNights {
  campaign: GamificationCampaign;
  nights: number;
}

/** Counts the nights of a new stay towards the goal of the campaign that the member has joined. */
@Injectable({ providedIn: 'root' })
export class CampaignNightsService {
  private readonly gamificationService = inject(GamificationService);
  private readonly outcomes = inject(OutcomeService);
  private readonly store = inject(Store);

  /** Gives the campaign that has counted them, if one has. Fails if they have to be sent again. */
  async send(stay: HotelItinerary): Promise<CountedNights | undefined> {
    // It may have taken until the next start.
    if (isCancelled(stay)) return undefined;
    // forkJoin emits once, after both have completed. An error in either rejects here, before any
    // transaction exists.
    const [campaigns, statistics] = await firstValueFrom(
      forkJoin([this.gamificationService.getActiveCampaigns(), this.gamificationService.getStatistics()]),
    );
    if (!this.gamificationService.canSendTransaction(campaigns, statistics)) return undefined;
    const { nights = 0, start_date = '', end_date = '', refundable } = stay;
    // The assertion leans on the check above: canSendTransaction has to refuse where there is no
    // participating campaign, or campaign.id below would throw.
    const campaign = this.gamificationService.getParticipatingCampaign(campaigns)!;
    // Only the exact text 'NO REFUNDABLE' gives false here, so a stay without the field is sent as
    // refundable.
    const transaction = createTransaction({
      values: { nights, start_date, end_date, refundable: refundable !== 'NO REFUNDABLE' },
      section: GamificationSection.Hotels,
      transactionType: GamificationTransactionType.Booking,
      campaignId: campaign.id,
      itineraryNumber: clearPropertyId(stay.itinerary_id),
    });
    const end = await this.outcomes.of(transaction, createTransactionSuccess, createTransactionFailure);
    if (end?.type === createTransactionFailure.type && wasNotSent(end.error)) throw end.error;
    return end?.type === createTransactionSuccess.type ? { campaign, nights } : undefined;
  }

  /** Takes the nights of a cancelled stay back. */
  async withdraw(itinerary_id: string): Promise<void> {
    const campaigns = await firstValueFrom(this.gamificationService.getActiveCampaigns());
    const campaign = this.gamificationService.getParticipatingCampaign(campaigns);
    // Nothing is taken back from a finished campaign, nor where the member does not participate.
    if (!campaign?.user_participating || campaign.finished) return;
    this.store.dispatch(
      cancelTransaction({ itinerary_id, section: GamificationSection.Hotels, campaign_id: campaign.id }),
    );
  }
}
