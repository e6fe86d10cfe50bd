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
