/*
 * Changes and reads the member's profile through `ProfileService`, and writes the outcome into the
 * session record by `updateUserAccountInformation`. The two effects are linked by the actions they
 * emit: the end of an update restarts a reading under way, and an update with an unclear outcome
 * asks for a new reading.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { startWith, switchMap } from 'rxjs';
import { ProfileService } from '@app/account/member/profile.service';
import { mayBeDone } from '@app/core/http/failed-response';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { requestEffect } from '@app/core/store/request-effect';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { ProfileUserActions } from './profile.actions';

/** Keeps the session record in step with the member's profile. */
@Injectable()
export class ProfileEffects {
  private readonly profileService = inject(ProfileService);
  /**
   * A failed update counts as a change too, as the API may have carried it out all the same.
   */
  private readonly changes$ = inject(Actions).pipe(
    ofType(
      ProfileUserActions.updateUserSucess,
      ProfileUserActions.updateUserFailure,
      MfaActions.enrollSuccess,
    ),
  );

  readonly updateProfile$ = requestEffect({
    on: ProfileUserActions.updateUser,
    call: ({ params }) => this.profileService.updateProfile(params),
    // The record takes the fields as they were sent, not as the API answered, which is why
    // `params` has to use the API's names.
    success: (_, { params }) => [
      AuthApiActions.updateUserAccountInformation({ response: params }),
      ProfileUserActions.updateUserSucess(),
    ],
    // The failure goes first: after `getUser` it would count as a change and restart the reading
    // just begun. A 504 leads to that reading, a 422 does not.
    failure: (failed) => [
      ProfileUserActions.updateUserFailure(failed),
      ...(mayBeDone(failed) ? [ProfileUserActions.getUser()] : []),
    ],
  });

  /**
   * `startWith` sends the first request at once. A change that comes before the answer makes
   * `switchMap` cancel that request and send another, so the record is not overwritten with older
   * values.
   */
  readonly getProfile$ = requestEffect({
    on: ProfileUserActions.getUser,
    // An answer that was on its way during a change may lack it.
    call: () =>
      this.changes$.pipe(
        startWith(undefined),
        switchMap(() => this.profileService.getProfileUser()),
      ),
    success: ({ employee }) => [
      AuthApiActions.updateUserAccountInformation({ response: employee }),
      ProfileUserActions.getUserSucess(),
    ],
    failure: ProfileUserActions.getUserFailure,
  });
}
