/*
 * Keeps the campaigns, the statistics and the progress of requests in one state. Loading the
 * campaigns has a flag of its own, `loadingCampaigns`, while participation, transactions,
 * cancellations and statistics share `pending`. An answer about participation changes just the
 * campaign with that id.
 */
import { on } from '@ngrx/store';
import { requestReducer } from '@app/core/store/request-reducer';
import * as GamificationActions from '@app/core/store/shared/gamification/gamification.actions';
import { GamificationState } from '@app/core/store/shared/gamification/gamification.model';

/**
 * `showParticipationModal` starts as true, and no case here sets it back once it was closed.
 */
const initialState: GamificationState = {
  activeCampaigns: [],
  loadingCampaigns: false,
  pending: false,
  error: null,
  showParticipationModal: true,
  statistics: null,
  success: false,
};

/**
 * `pending` does not count requests: the first to end clears it, even while another is under way.
 * `success` belongs to transactions alone: a new one resets it, and only its success sets it.
 */
export const gamificationReducer = requestReducer(
  initialState,
  {
    request: GamificationActions.loadActiveCampaigns,
    success: GamificationActions.loadActiveCampaignsSuccess,
    failure: GamificationActions.loadActiveCampaignsFailure,
    asked: { loadingCampaigns: true },
    // The answer replaces the whole list and a failure empties it, so the list alone does not tell
    // a failure from having no campaigns.
    answer: ({ campaigns }) => ({ activeCampaigns: campaigns, loadingCampaigns: false }),
    failed: { activeCampaigns: [], loadingCampaigns: false },
  },
  on(
    GamificationActions.participateCampaign,
    GamificationActions.cancelTransaction,
    GamificationActions.getStatistics,
    (state) => ({ ...state, pending: true }),
  ),
  on(GamificationActions.createTransaction, (state) => ({ ...state, pending: true, success: false })),
  on(
    GamificationActions.participateCampaignFailure,
    GamificationActions.cancelTransactionFailure,
    GamificationActions.createTransactionFailure,
    GamificationActions.getStatisticsFailure,
    (state, { error }) => ({ ...state, error, pending: false }),
  ),
  on(GamificationActions.participateCampaignSuccess, (state, { campaignId, participate }) => ({
    ...state,
    pending: false,
    activeCampaigns: state.activeCampaigns.map((campaign) =>
      campaign.id === campaignId ? { ...campaign, user_participating: participate } : campaign,
    ),
  })),
  on(GamificationActions.closeParticipationModal, (state) => ({
    ...state,
    pending: false,
    showParticipationModal: false,
  })),
  on(GamificationActions.cancelTransactionSuccess, (state) => ({ ...state, error: null, pending: false })),
  on(GamificationActions.createTransactionSuccess, (state) => ({
    ...state,
    error: null,
    pending: false,
    success: true,
  })),
  on(GamificationActions.getStatisticsSuccess, (state, { statistics }) => ({
    ...state,
    pending: false,
    statistics,
  })),
);
