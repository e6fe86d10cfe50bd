/** What a form does with a field. */
export interface FieldConfig {
  show: boolean;
  enabled: boolean;
  required: boolean;
}

/** By the name of the profile's field. */
export type ProfileFieldConfig = Record<string, FieldConfig>;

export interface ChangePasswordForm {
  previousPassword: string;
  newPassword: string;
  confirmedPassword: string;
  /** Log out of all devices. */
  confirmLogout: boolean;
}

/** Amounts in the member's currency; "ltv" is what the member has spent. */
export interface MemberLoyaltySummary {
  next_tier_reward: number;
  current_tier_ltv: number;
  next_tier_ltv: number;
  next_tier_current_ltv: number;
  next_tier_gap_ltv: number;
  current_level: number;
  next_level: number;
  user_currency?: string;
  hotel_ltv: number;
}

/** A subject about which the member gets messages, or not. */
export interface MemberInterest {
  id: string;
  name: string;
  method: 'PUSH' | 'EMAIL';
  subscribed: boolean;
}

/** Of both steps that free an e-mail address from another account. */
export interface UnlinkEmailAnswer {
  success: boolean;
}
