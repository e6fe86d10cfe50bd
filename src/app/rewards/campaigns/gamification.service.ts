import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import {
  GamificationCampaign,
  GamificationSection,
  GamificationStatistics,
  GamificationTransaction,
  GamificationTransactionCancellation,
  GamificationTransactionType,
} from '@app/core/store/shared/gamification/gamification.model';

/** Campaigns in which the members of an airline book towards one goal, and those that are only shown. */
@Injectable({ providedIn: 'root' })
export class GamificationService {
  private readonly http = inject(HttpClient);

  getActiveCampaigns(): Observable<GamificationCampaign[]> {
    return this.http.get<GamificationCampaign[]>(apiUrl`/api/v1/gamification/campaigns`).pipe(needs([]));
  }

  /** The address of a campaign's picture. */
  getCampaignImage(image: string, outputFormat?: string): string {
    const address = apiUrl`/api/v1/gamification/files/campaign/${image}`;
    return outputFormat ? `${address}?outputFormat=${encodeURIComponent(outputFormat)}` : address;
  }

  participateCampaign(campaignId: number, participating: boolean): Observable<unknown> {
    const body = { campaign_id: campaignId, participating };
    return this.http.post(apiUrl`/api/v1/gamification/participation`, body);
  }

  sendTransaction(transaction: GamificationTransaction): Observable<unknown> {
    const { values, section, transactionType, campaignId, itineraryNumber } = transaction;
    return this.http.post(apiUrl`/api/v1/gamification/transaction`, {
      values,
      section,
      type: transactionType,
      campaign_id: campaignId,
      ...(itineraryNumber && { itinerary_id: itineraryNumber }),
    });
  }

  cancelTransaction(cancellation: GamificationTransactionCancellation): Observable<unknown> {
    return this.http.put(apiUrl`/api/v1/gamification/transaction`, cancellation);
  }

  getStatistics(): Observable<GamificationStatistics> {
    return this.http.get<GamificationStatistics>(apiUrl`/api/v1/gamification/campaigns/getUserStats`);
  }

  /** Whether the member has taken part with a booking. */
  hasTransactions(campaignId: number): Observable<boolean> {
    return this.http.get<boolean>(apiUrl`/api/v1/gamification/transaction/hasTransactions/${campaignId}`);
  }

  checkGoalMetTransactionDone(campaignId: number): Observable<boolean> {
    return this.http.get<boolean>(apiUrl`/api/v1/gamification/transaction/hasDoneGoalMetTx/${campaignId}`);
  }

  /** What members send without a booking: it brings no nights, but a chance to win. */
  entryWithoutNights(
    campaignId: number,
    transactionType: GamificationTransactionType,
  ): GamificationTransaction {
    const now = new Date().toISOString();
    const values = { nights: 0, start_date: now, end_date: now, refundable: false };
    return { campaignId, section: GamificationSection.Hotels, transactionType, values };
  }

  getParticipatingCampaign(campaigns: readonly GamificationCampaign[]): GamificationCampaign | undefined {
    return campaigns.find(({ require_participation }) => require_participation);
  }

  /** A campaign waits for the member's answer. */
  isUserNotParticipating(campaigns: readonly GamificationCampaign[]): boolean {
    return campaigns.some(
      ({ require_participation, user_participating }) => require_participation && user_participating === null,
    );
  }

  hasFreeEntry(campaigns: readonly GamificationCampaign[]): boolean {
    return campaigns.some((campaign) => hasJoined(campaign) && campaign.free_entry);
  }

  goalIsMet(statistics?: GamificationStatistics | null): boolean {
    const { value: nights, metadata } = statistics ?? {};
    const goal = metadata?.target;
    return typeof nights === 'number' && typeof goal === 'number' && nights >= goal;
  }

  /** Whether the page of the sweepstakes has anything for the member. */
  hasSweepstakes(
    campaigns: readonly GamificationCampaign[],
    statistics?: GamificationStatistics | null,
  ): boolean {
    const campaign = this.getParticipatingCampaign(campaigns);
    if (!campaign?.redeemable) return false;
    // Whoever has joined can win once the goal is met; until then all can still join.
    return this.goalIsMet(statistics) ? campaign.user_participating === true : !campaign.finished;
  }

  /** Whether a booking still counts towards the goal. */
  canSendTransaction(
    campaigns: readonly GamificationCampaign[],
    statistics?: GamificationStatistics | null,
  ): boolean {
    return (
      campaigns.some((campaign) => hasJoined(campaign) && !campaign.finished) && !this.goalIsMet(statistics)
    );
  }
}

const hasJoined = ({ require_participation, user_participating }: GamificationCampaign) =>
  require_participation && user_participating === true;
