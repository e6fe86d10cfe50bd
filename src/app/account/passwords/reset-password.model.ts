import { FailedResponse } from '@app/core/http/failed-response';
import { MfaAction, MfaMedium } from '@app/core/store/shared/mfa/mfa.model';

/** The account as somebody names it who cannot log in. */
export interface AccountCredentials {
  /** As the airline picker shows it. */
  airline?: string;
  code?: string;
  /** For the link in a mail. Without it the code is read from `airline`. */
  airlineCode?: string;
  organization_id?: string | number;
  username?: string;
}

/** The phone that a code by SMS is for. */
export interface SmsAddressee {
  platform: 'android' | 'ios';
  /** Tells the phone which app the SMS is for. */
  appHash: string;
}

/** What an account can be reached by. */
export interface VerifyOptions {
  user_exist: boolean;
  /** Of an account that exists. */
  notification_opt?: { phone_number: boolean; email: boolean };
}

export interface ResetCodeCheck {
  organizationId?: string | number;
  memberEmail?: string;
  /** Of the request that sent the code. */
  id: string;
  airlineCode?: string;
  verificationCode: string;
  medium: MfaMedium;
  action: MfaAction.RESET_PWD;
}

export interface NewPassword {
  password: string;
  password_confirmation: string;
  /** From the link, or from the check of the code. */
  h: string;
  confirm_logout: boolean;
}

/** The new password was not taken because the permission to set one has run out. */
export const isAboutCode = ({ error }: FailedResponse): boolean =>
  ['CODE_EXPIRED', 'CODE_NOT_FOUND'].includes(error?.message);
