/*
 * Loads the configuration of the profile's fields and passes it to the reducer through the success
 * action. The answer wraps it in `config`, which is removed here, so the store holds the bare
 * configuration.
 */
import { inject, Injectable } from '@angular/core';
import { ProfileService } from '@app/account/member/profile.service';
import { requestEffect } from '@app/core/store/request-effect';
import { ProfileConfigActions } from './profile.actions';

@Injectable()
export class ProfileConfigEffects {
  private readonly profileService = inject(ProfileService);

  readonly getProfileConfig$ = requestEffect({
    on: ProfileConfigActions.getProfileConfig,
    call: () => this.profileService.getProfileConfig(),
    success: ({ config }) => ProfileConfigActions.getProfileConfigSuccess({ response: config }),
    failure: ProfileConfigActions.getProfileConfigFailure,
    latestOnly: true,
  });
}
