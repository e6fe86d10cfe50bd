import { inject, Injectable } from '@angular/core';
import { ProfileService } from '@app/account/member/profile.service';
import { mayBeDone } from '@app/core/http/failed-response';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestEffect } from '@app/core/store/request-effect';
import { ProfileUserActions } from './profile.actions';

/** Keeps the session record in step with the member's profile. */
@Injectable()
export class ProfileEffects {
  private readonly profileService = inject(ProfileService);

  readonly updateProfile$ = requestEffect({
    on: ProfileUserActions.updateUser,
    call: ({ params }) => this.profileService.updateProfile(params),
    success: (_, { params }) => [
      AuthApiActions.updateUserAccountInformation({ response: params }),
      ProfileUserActions.updateUserSucess(),
    ],
    failure: (failed) => [
      ProfileUserActions.updateUserFailure(failed),
      ...(mayBeDone(failed) ? [ProfileUserActions.getUser()] : []),
    ],
  });

  readonly getProfile$ = requestEffect({
    on: ProfileUserActions.getUser,
    call: () => this.profileService.getProfileUser(),
    success: ({ employee }) => [
      AuthApiActions.updateUserAccountInformation({ response: employee }),
      ProfileUserActions.getUserSucess(),
    ],
    failure: ProfileUserActions.getUserFailure,
  });
}
