/*
 * Connects actions about the member's language, currency, notifications, invited airlines and
 * tools with the services that read or save them. Each effect names the action it listens to, the
 * call it makes, and the actions that follow success or failure: one, several or none. The results
 * go back to the store as actions, so nothing is kept here. Where a save has failed but may have
 * reached the API, the language and the currency are read again.
 */
import { inject, Injectable } from '@angular/core';
import { InvitedTravelerService } from '@app/account/member/invited-traveler.service';
import { MemberCurrencyService } from '@app/account/member/member-currency.service';
import { ProfileService } from '@app/account/member/profile.service';
import { UserToolsQuery, UserToolsService } from '@app/account/member/user-tools.service';
import { mayBeDone } from '@app/core/http/failed-response';
import { LanguageService } from '@app/core/i18n/language.service';
import { ConstantsService } from '@app/core/settings/constants.service';
import { AuthApiActions, ProfileSettingsActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { requestEffect } from '@app/core/store/request-effect';
import { TutorialActions } from '@app/core/store/shared/shared.actions';
import { UserPreferencesService } from '@app/core/store/shared/user-preferences/user-preferences.service';

/** Loads and saves what the session record keeps of the member's settings and rights. */
@Injectable()
export class MemberSettingsEffects {
  private readonly profileService = inject(ProfileService);
  private readonly invitedTravelerService = inject(InvitedTravelerService);
  private readonly userPreferencesService = inject(UserPreferencesService);
  private readonly userToolsService = inject(UserToolsService);
  private readonly languageService = inject(LanguageService);
  private readonly memberCurrency = inject(MemberCurrencyService);
  private readonly constantsService = inject(ConstantsService);

  /**
   * With no language in the answer, the language service is still called, with undefined, while
   * the store records 'en'. The promise of that call is not awaited, so the store may be updated
   * before the language is in use.
   */
  readonly loadLanguageUserPreference$ = requestEffect({
    on: AuthApiActions.loadUserPreferenceLanguage,
    call: () => this.userPreferencesService.getPreferences(),
    success: (preferences) => {
      const language = preferences?.language;
      void this.languageService.use(language);
      return AuthApiActions.updateLanguageSuccess({ language: language || 'en' });
    },
    failure: AuthApiActions.updateFailure,
    latestOnly: true,
  });

  readonly language$ = requestEffect({
    on: ProfileSettingsActions.language,
    call: ({ language }) => this.userPreferencesService.setLanguage(language),
    // The answer to a save is a list, unlike the answer to a read: [{ value: 'fr' }] gives 'fr',
    // and an empty list or no answer gives 'en'.
    success: (saved) => AuthApiActions.updateLanguageSuccess({ language: saved?.[0]?.value || 'en' }),
    failure: (failed) => [
      AuthApiActions.updateFailure(failed),
      ...(mayBeDone(failed) ? [AuthApiActions.loadUserPreferenceLanguage()] : []),
    ],
  });

  /**
   * The store changes only after the API has accepted the currency, and takes it from the action,
   * since the answer is ignored. Suppose EUR is held, USD is sent and the answer gets lost:
   * check() then reads USD, sees that it differs from EUR and dispatches the success itself. It is
   * cold, so it needs the subscription, and it turns its own errors into undefined, so none
   * escapes here.
   */
  readonly currency$ = requestEffect({
    on: AuthApiActions.updateCurrency,
    call: ({ currency }) => this.profileService.updateProfile({ currency }),
    success: (_answer, { currency }) => AuthApiActions.updateCurrencySuccess({ currency }),
    failure: (failed) => {
      // The API may have it all the same.
      this.memberCurrency.check().subscribe();
      return AuthApiActions.updateFailure(failed);
    },
  });

  readonly getNotificationSettings$ = requestEffect({
    on: ProfileSettingsActions.getNotificationSettings,
    call: ({ params }) => this.profileService.getSettings(params),
    success: (settings) => AuthApiActions.getNotificationSettingsSuccess({ settings }),
    // A failed read is silent: no action follows, and the store keeps the settings it had.
    failure: () => [],
  });

  /**
   * Both outcomes are told twice: to the tutorial, which follows the same save, and to the session
   * record.
   */
  readonly setNotificationSettings$ = requestEffect({
    on: ProfileSettingsActions.setNotificationSettings,
    call: ({ params }) => this.profileService.updateSettings(params),
    success: (settings) => [
      TutorialActions.tutorialActionSuccess(),
      AuthApiActions.setNotificationSettingsSuccess({ settings }),
    ],
    failure: (error) => [
      TutorialActions.tutorialActionFailure({ error }),
      AuthApiActions.updateFailure(error),
    ],
  });

  readonly loadInvitedTraveler$ = requestEffect({
    on: AuthApiActions.loadInvitedUser,
    call: ({ employeeNumber }) => this.invitedTravelerService.load(employeeNumber),
    success: ({ data }) => AuthApiActions.loadInvitedUserSuccess({ airlines: data }),
    failure: (error) => AuthApiActions.loadInvitedUserFailure({ error }),
  });

  /**
   * The request depends on the user carried by the action, not on the one in the store at that
   * moment.
   */
  readonly loadUserTools$ = requestEffect({
    on: AuthApiActions.loadUserTools,
    call: ({ user }) => this.userToolsService.loadUserTools(this.toolsQuery(user)),
    success: (tools) => AuthApiActions.loadUserToolsSuccess({ tools }),
    failure: (error) => AuthApiActions.loadUserToolsFailure({ error }),
    latestOnly: true,
  });

  /**
   * Picks the one tool to ask about. An invited member who already has 'ticketing_invited' is
   * looked up by employee number alone. Anybody else, including an invited member whose tools are
   * not loaded yet, is asked about as 'cobus_admin' with the airline code as well.
   */
  private toolsQuery({ account, tools }: User): UserToolsQuery {
    const { airlineCode, employeeNumber } = account;
    const isInvited = airlineCode === this.constantsService.INVITED_MEMBERS_AIRLINE_CODE;
    return isInvited && tools?.includes('ticketing_invited')
      ? { ticketing_invited: { employeeNumber } }
      : { cobus_admin: { employeeNumber, airlineCode } };
  }
}
