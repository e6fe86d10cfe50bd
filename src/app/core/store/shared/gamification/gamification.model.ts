import { FailedResponse } from '@app/core/http/failed-response';
import { RequestState } from '@app/core/store/request-reducer';

export interface GamificationCampaign {
  id: number;
  /** Members must join it; a campaign without this is only shown. */
  require_participation: boolean;
  /** null: not answered yet. Only an explicit null counts as that. */
  user_participating?: boolean | null;
  /** The member's daily free entry is open now. */
  free_entry?: boolean;
  finished?: boolean;
  /** Prizes can still be claimed, also after the campaign has finished. */
  redeemable?: boolean;
  config?: GamificationCampaignConfig[];
}

/** How a campaign that is only shown plays over the hotel results of its destinations. */
export interface GamificationCampaignConfig {
  /** Names as a list, or joined by "|". */
  destination?: string | string[];
  /** "css" for markup with its own style, "keyframe" for an animated image, also when it is missing. */
  mode?: string;
  image_light_theme?: string;
  image_dark_theme?: string;
  /** The record or its JSON text. */
  animateConfig?: string | GamificationAnimation;
  containerHTML?: string;
  cssStyle?: string;
  animation?: string;
}

export interface GamificationAnimation {
  width?: string;
  height?: string;
  /** What the image starts from. */
  style?: Keyframe;
  /** `duration` is a number of milliseconds, or a length with a delay and an easing: "3s 500ms ease-out". */
  animate?: { duration: string | number; keyframe?: Keyframe[] };
}

/** The nights that all participants have booked together, and their goal. */
export interface GamificationStatistics {
  value?: number;
  metadata?: { target?: number };
}

export enum GamificationTransactionType {
  Booking = 'booking',
  GoalMet = 'goal_met',
  FreeEntry = 'free_entry',
}

export enum GamificationSection {
  Cars = 'cars',
  Flights = 'flights',
  Hotels = 'hotels',
}

export interface GamificationTransaction {
  values: { nights: number; start_date: string; end_date: string; refundable: boolean };
  section: GamificationSection;
  transactionType: GamificationTransactionType;
  campaignId: number;
  itineraryNumber?: string;
}

export interface GamificationTransactionCancellation {
  itinerary_id: string;
  section: GamificationSection;
  campaign_id: number;
}

export interface GamificationState extends RequestState<FailedResponse> {
  activeCampaigns: GamificationCampaign[];
  /** `pending` also stands for the other requests. */
  loadingCampaigns: boolean;
  showParticipationModal: boolean;
  statistics: GamificationStatistics | null;
  /** The last transaction was sent. */
  success: boolean;
}
