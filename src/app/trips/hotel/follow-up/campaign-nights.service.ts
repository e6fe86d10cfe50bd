import { inject, Injectable } from '@angular/core';
import { firstValueFrom, forkJoin } from 'rxjs';
import { wasNotSent } from '@app/core/http/failed-response';
import { OutcomeService } from '@app/core/store/outcome.service';
import {
  GamificationSection,
  GamificationTransactionType,
} from '@app/core/store/shared/gamification/gamification.model';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { GamificationService } from '@app/home/gamification/gamification.service';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { HotelItinerary } from '../hotel-itinerary.model';

const { createTransaction, createTransactionSuccess, createTransactionFailure } = GamificationActions;

/** Counts the nights of a new stay towards the goal of the campaign that the member has joined. */
@Injectable({ providedIn: 'root' })
export class CampaignNightsService {
  private readonly gamificationService = inject(GamificationService);
  private readonly outcomes = inject(OutcomeService);

  /** Fails if they have to be sent again. */
  async send(stay: HotelItinerary): Promise<void> {
    const [campaigns, statistics] = await firstValueFrom(
      forkJoin([this.gamificationService.getActiveCampaigns(), this.gamificationService.getStatistics()]),
    );
    if (!this.gamificationService.canSendTransaction(campaigns, statistics)) return;
    const { nights = 0, start_date = '', end_date = '', refundable } = stay;
    const transaction = createTransaction({
      values: { nights, start_date, end_date, refundable: refundable !== 'NO REFUNDABLE' },
      section: GamificationSection.Hotels,
      transactionType: GamificationTransactionType.Booking,
      campaignId: this.gamificationService.getParticipatingCampaign(campaigns)!.id,
      itineraryNumber: clearPropertyId(stay.itinerary_id),
    });
    const end = await this.outcomes.of(transaction, createTransactionSuccess, createTransactionFailure);
    if (end?.type === createTransactionFailure.type && wasNotSent(end.error)) throw end.error;
  }
}
