/** What a verification is for. */
export enum MfaAction {
  MFA_ENROLLMENT = 'mfa_enrollment',
  MFA_PROFILE_UPDATE = 'mfa_profile_update',
  /** Only shows a code that came by push notification. */
  MFA_SHOW_CODE = 'mfa_show_code',
  RESET_PWD = 'reset_pwd',
}

/** How a code travels. */
export enum MfaMedium {
  SMS = 'sms',
  EMAIL = 'email',
}

export interface EmailCodeRequest {
  memberEmail: string;
  action: MfaAction;
}

export interface SmsCodeRequest extends EmailCodeRequest {
  /** Tells the phone which app the message is for. */
  appHash: string;
  platform: string;
  /** In international form: "+1 305 555 0100". */
  phoneNumber: string;
}

export interface CodeCheck {
  verificationCode: string;
  /** Absent when the dialogue itself asked for no code. */
  medium?: MfaMedium;
  action: MfaAction;
}

export interface MfaEnrollment {
  medium: MfaMedium.EMAIL;
  mfaEmail: 1;
}

/** The API's answer to a code that it did not accept. */
export interface CodeCheckError {
  message?: string;
  /** 0: the account is locked now. */
  remaining_attempts?: number;
  /** 400: the code has expired. */
  statusCode?: number;
}

export interface MfaState {
  /** The member still has to verify before a protected change. */
  requestMfa: boolean;
  /** How often codes were sent, over all dialogues. */
  attempts: number;
  /** When the last code that is allowed for now was sent. */
  lastAttemptDate: string | null;
  isMfaModalActive: boolean;
}
