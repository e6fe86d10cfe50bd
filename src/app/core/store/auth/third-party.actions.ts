import { createAction, props } from '@ngrx/store';
import { User } from './session.model';
import { SocialLinkedFlag } from './social-platform.model';

/** A platform's sign-in token: a text, or a record for the platforms that give more. */
export type ThirdPartyToken = string | object;

/** The social account to link after a login. */
export interface ThirdPartyParams {
  platform: string;
  token: ThirdPartyToken;
}

/** What a social account brings into the profile. */
export interface LinkedProfile {
  platform: SocialLinkedFlag;
  image?: string;
}

export const connectThirdParty = createAction(
  '[Third Party] Connect',
  props<{ authToken: ThirdPartyToken; platform: string; showModalError: boolean; userInfo: User }>(),
);
export const connectThirdPartySuccess = createAction(
  '[Third Party] Connect Success',
  props<{ params: LinkedProfile }>(),
);
export const connectThirdPartyFailure = createAction(
  '[Third Party] Connect Failure',
  props<{ error: unknown; platform: string; showModalError: boolean }>(),
);
