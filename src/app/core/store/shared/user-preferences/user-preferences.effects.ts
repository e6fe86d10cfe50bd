import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as UserPreferencesActions from './user-preferences.actions';
import { UserPreferencesService } from './user-preferences.service';

@Injectable()
export class UserPreferencesEffects {
  private readonly userPreferencesService = inject(UserPreferencesService);

  readonly load$ = requestEffect({
    on: UserPreferencesActions.loadUserPreferences,
    call: () => this.userPreferencesService.getAll(),
    success: (userPreferences) => UserPreferencesActions.loadUserPreferencesSuccess({ userPreferences }),
    failure: UserPreferencesActions.loadUserPreferencesFailure,
  });
}
