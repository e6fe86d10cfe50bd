import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EMPTY, map, mergeMap, tap } from 'rxjs';
import { ProfileService } from '@app/account/member/profile.service';
import { UserPreferencesService } from '@app/account/member/user-preferences.service';
import { asFailedResponse } from '@app/core/http/failed-response';
import { LanguageService } from '@app/core/i18n/language.service';
import { ConstantsService } from '@app/core/settings/constants.service';
import { UserToolsQuery, UserToolsService } from '@app/core/shell/user-tools.service';
import { AuthApiActions, ProfileSettingsActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { requestEffect } from '@app/core/store/request-effect';
import { TutorialActions } from '@app/core/store/shared/shared.actions';
import { untilLogout } from './until-logout';

/** Loads and saves what the session record keeps of the member's settings and rights. */
@Injectable()
export class MemberSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly profileService = inject(ProfileService);
  private readonly userPreferencesService = inject(UserPreferencesService);
  private readonly userToolsService = inject(UserToolsService);
  private readonly languageService = inject(LanguageService);
  private readonly constantsService = inject(ConstantsService);

  readonly loadLanguageUserPreference$ = requestEffect({
    on: AuthApiActions.loadUserPreferenceLanguage,
    call: () =>
      this.userPreferencesService.getPreferences().pipe(
        map(({ language }) => language || 'en'),
        untilLogout(this.actions$),
        tap((language) => void this.languageService.use(language)),
      ),
    success: (language) => AuthApiActions.updateLanguageSuccess({ language }),
    failure: (failed) => AuthApiActions.updateFailure(failed),
    latestOnly: true,
  });

  readonly language$ = requestEffect({
    on: ProfileSettingsActions.language,
    call: ({ language }) => this.userPreferencesService.setLanguage(language),
    success: ([saved]) => AuthApiActions.updateLanguageSuccess({ language: saved?.value || 'en' }),
    failure: (failed) => AuthApiActions.updateFailure(failed),
  });

  readonly currency$ = requestEffect({
    on: AuthApiActions.updateCurrency,
    call: ({ currency }) => this.profileService.updateProfile({ currency }),
    success: (_answer, { currency }) => AuthApiActions.updateCurrencySuccess({ currency }),
    failure: (failed) => AuthApiActions.updateFailure(failed),
  });

  readonly getNotificationSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileSettingsActions.getNotificationSettings),
      mergeMap(({ params }) =>
        this.profileService.getSettings(params).pipe(
          untilLogout(this.actions$),
          map((settings) => AuthApiActions.getNotificationSettingsSuccess({ settings })),
          catchError(() => EMPTY),
        ),
      ),
    ),
  );

  readonly setNotificationSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileSettingsActions.setNotificationSettings),
      mergeMap(({ params }) =>
        this.profileService.updateSettings(params).pipe(
          untilLogout(this.actions$),
          mergeMap((settings) => [
            TutorialActions.tutorialActionSuccess(),
            AuthApiActions.setNotificationSettingsSuccess({ settings }),
          ]),
          catchError((failure) => {
            const error = asFailedResponse(failure);
            return [TutorialActions.tutorialActionFailure({ error }), AuthApiActions.updateFailure(error)];
          }),
        ),
      ),
    ),
  );

  readonly loadInvitedTraveler$ = requestEffect({
    on: AuthApiActions.loadInvitedUser,
    call: ({ employeeNumber }) => this.profileService.getInvitedTravelerInfo(employeeNumber),
    success: ({ data }) => AuthApiActions.loadInvitedUserSuccess({ airlines: data }),
    failure: (error) => AuthApiActions.loadInvitedUserFailure({ error }),
  });

  readonly loadUserTools$ = requestEffect({
    on: AuthApiActions.loadUserTools,
    call: ({ user }) => this.userToolsService.loadUserTools(this.toolsQuery(user)),
    success: (tools) => AuthApiActions.loadUserToolsSuccess({ tools }),
    failure: (error) => AuthApiActions.loadUserToolsFailure({ error }),
    latestOnly: true,
  });

  private toolsQuery({ account, tools }: User): UserToolsQuery {
    const { airlineCode, employeeNumber } = account;
    const isInvited = airlineCode === this.constantsService.INVITED_MEMBERS_AIRLINE_CODE;
    return isInvited && tools?.includes('ticketing_invited')
      ? { ticketing_invited: { employeeNumber } }
      : { cobus_admin: { employeeNumber, airlineCode } };
  }
}
