/*
 * Defines the messages between the app and the gamification state: loading campaigns, answering an
 * invitation to join, sending and cancelling transactions, and reading statistics. A request has a
 * success and a failure counterpart. The failures hold the response under `error`, so a caller
 * passes `{ error }` and not the response itself.
 */
import { createAction, props } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import {
  GamificationCampaign,
  GamificationStatistics,
  GamificationTransaction,
  GamificationTransactionCancellation,
} from './gamification.model';

export const loadActiveCampaigns = createAction('[Gamification] Load Active Campaigns');
export const loadActiveCampaignsSuccess = createAction(
  '[Gamification] Load Active Campaigns Success',
  props<{ campaigns: GamificationCampaign[] }>(),
);
export const loadActiveCampaignsFailure = createAction(
  '[Gamification] Load Active Campaigns Failure',
  props<{ error: FailedResponse }>(),
);

/**
 * `participate: false` is an answer too; a campaign without an answer has null in
 * `user_participating`. The campaign is `idCampaign` here but `campaignId` in the success, so the
 * one payload cannot be passed on as the other.
 */
export const participateCampaign = createAction(
  '[Gamification] Participate Campaign',
  props<{ idCampaign: number; participate: boolean }>(),
);
export const participateCampaignSuccess = createAction(
  '[Gamification] Participate Campaign Success',
  props<{ campaignId: number; participate: boolean }>(),
);
export const participateCampaignFailure = createAction(
  '[Gamification] Participate Campaign Failure',
  props<{ error: FailedResponse }>(),
);
export const closeParticipationModal = createAction('[Gamification] Close Participation Modal');

/**
 * The transaction's fields lie directly on the action, not under a key of their own.
 */
export const createTransaction = createAction(
  '[Gamification] Create Transaction',
  props<GamificationTransaction>(),
);
export const createTransactionSuccess = createAction('[Gamification] Create Transaction Success');
export const createTransactionFailure = createAction(
  '[Gamification] Create Transaction Failure',
  props<{ error: FailedResponse }>(),
);

/**
 * Its payload uses other names than the creation: `itinerary_id` and `campaign_id` instead of
 * `itineraryNumber` and `campaignId`.
 */
export const cancelTransaction = createAction(
  '[Gamification] Cancel Transaction',
  props<GamificationTransactionCancellation>(),
);
export const cancelTransactionSuccess = createAction('[Gamification] Cancel Transaction Success');
export const cancelTransactionFailure = createAction(
  '[Gamification] Cancel Transaction Failure',
  props<{ error: FailedResponse }>(),
);

export const getStatistics = createAction('[Gamification] Get Statistics');
export const getStatisticsSuccess = createAction(
  '[Gamification] Get Statistics Success',
  props<{ statistics: GamificationStatistics }>(),
);
export const getStatisticsFailure = createAction(
  '[Gamification] Get Statistics Failure',
  props<{ error: FailedResponse }>(),
);
