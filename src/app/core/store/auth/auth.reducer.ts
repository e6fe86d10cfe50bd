import { ActionReducerMap, createReducer, on } from '@ngrx/store';
import { formatPhone, getLocalPhoneNumber, Phone } from '@app/core/phone-numbers/stored-phone';
import { withoutPassport } from '@app/core/privacy/passport';
import {
  AuthApiActions,
  ForgotPasswordActions,
  LoginPageActions,
  RegistrationPageActions,
} from './auth.actions';
import { Member, NotificationSettings, User } from './session.model';

export interface AuthState {
  auth: SessionState;
  /** Whether a new member still has to hear that the registration waits for them to confirm it. */
  registrationPage: { showConfirmation: boolean };
  /** Look-ups that found no account since the last login. */
  forgotPassword: { attempts: number };
}

export interface SessionState {
  /** After a logout a record that holds the language alone. */
  user: User | null;
  loggedIn: boolean;
  settings: { notification_settings: NotificationSettings } | null;
}

const noSession: SessionState = { user: null, loggedIn: false, settings: null };

/** What is left of a session that has ended: the language in which the member reads. */
export function signedOut(session: SessionState | undefined): SessionState {
  const lang = session?.user?.member?.lang;
  return { ...noSession, user: { member: lang ? { lang } : {} } as User };
}

/** An answer that comes after the logout must not bring the member's data back. */
function changeUser(session: SessionState, change: (user: User) => Partial<User>): SessionState {
  const { user, loggedIn } = session;
  return user && loggedIn ? { ...session, user: { ...user, ...change(user) } } : session;
}

function changeMember(session: SessionState, change: Partial<Member>): SessionState {
  return changeUser(session, ({ member }) => ({ member: { ...member, ...change } }));
}

function mergeTools(tools: string[], changes: Record<string, boolean>): string[] {
  const kept = tools.filter((tool) => changes[tool] !== false);
  const granted = Object.keys(changes).filter((tool) => changes[tool] && !tools.includes(tool));
  return [...kept, ...granted];
}

/** Forms give a phone in parts; the record keeps it as one text. */
function withStoredPhone(fields: { homePhone?: Phone }): object {
  const { homePhone } = fields;
  return homePhone && typeof homePhone === 'object'
    ? { ...fields, homePhone: formatPhone(homePhone.country, getLocalPhoneNumber(homePhone)) }
    : fields;
}

const session = createReducer(
  noSession,
  on(AuthApiActions.loginSuccess, (state, { user }) => ({ ...state, user, loggedIn: true })),
  on(AuthApiActions.registerSuccess, (state, { user }) => ({
    ...state,
    user: { ...user, password: undefined, repeat_password: undefined } as unknown as User,
    loggedIn: true,
  })),
  // A registration counts as a session at once; without the login that follows it is none.
  on(AuthApiActions.loginFailure, (state) =>
    state.loggedIn && !state.user?.access_token ? signedOut(state) : state,
  ),
  on(AuthApiActions.logoutSuccess, (state) => ({ ...state, loggedIn: false })),
  on(AuthApiActions.updateLanguageSuccess, (state, { language }) => changeMember(state, { lang: language })),
  on(AuthApiActions.updateCurrencySuccess, (state, { currency }) => changeMember(state, { currency })),
  on(
    AuthApiActions.getNotificationSettingsSuccess,
    AuthApiActions.setNotificationSettingsSuccess,
    (state, { settings }) => ({ ...state, settings: { notification_settings: settings } }),
  ),
  on(AuthApiActions.avatarUploadSuccess, (state, { avatarUrl }) =>
    changeMember(state, { profile_image_url: avatarUrl }),
  ),
  on(AuthApiActions.updateUserAccountInformation, (state, { response }) => {
    const fields = withStoredPhone(response);
    return changeUser(state, ({ account, member }) => ({
      account: { ...account, ...fields },
      // The account alone has the passport. The API sends the account's record, with an id of its own. The currency of amounts is that of the session.
      member: { ...member, ...withoutPassport(fields), id: member.id, currency: member.currency },
    }));
  }),
  on(AuthApiActions.updateLastChangePasswordDate, (state, { newLastPasswordChangeDate }) =>
    changeMember(state, { password_updated_at: newLastPasswordChangeDate }),
  ),
  on(AuthApiActions.updateUserFirstTimeLoginInFalse, (state) =>
    changeUser(state, () => ({ first_time_login: false })),
  ),
  on(AuthApiActions.loadInvitedUserSuccess, (state, { airlines: { available_airlines } }) => {
    const [first] = available_airlines;
    return changeUser(state, ({ invitedTravelerInfo }) => ({
      invitedTravelerInfo: {
        ...invitedTravelerInfo,
        airlinesAvailable: available_airlines,
        invitedTravelerSelected: {
          id: first?.invitedTravelerId,
          eligibleTravelerId: first?.eligibleId,
          airlineCode: first?.airline_code,
        },
      },
    }));
  }),
  on(AuthApiActions.loadUserToolsSuccess, (state, { tools }) =>
    changeUser(state, (user) => ({ tools: mergeTools(user.tools ?? [], tools) })),
  ),
);

const registrationPage = createReducer(
  { showConfirmation: false },
  on(AuthApiActions.registerSuccess, () => ({ showConfirmation: true })),
  on(LoginPageActions.showRegistrationConfirm, RegistrationPageActions.reset, () => ({
    showConfirmation: false,
  })),
);

const forgotPassword = createReducer(
  { attempts: 0 },
  on(ForgotPasswordActions.addAttempt, ({ attempts }) => ({ attempts: attempts + 1 })),
  on(ForgotPasswordActions.resetAttempts, () => ({ attempts: 0 })),
);

export const authReducers: ActionReducerMap<AuthState> = {
  auth: session,
  registrationPage,
  forgotPassword,
};
