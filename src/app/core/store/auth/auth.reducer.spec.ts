/*
 * Checks the auth reducers by running real actions through them and comparing the state that
 * results. The first group starts from a login, applies one action and expects the same record
 * with only the named fields changed; the same action without a login must leave no record. The
 * second group follows sequences of login, registration and failure, where the order of the
 * actions decides the outcome.
 */
import { Action, combineReducers } from '@ngrx/store';
import { AuthApiActions as Api, LoginPageActions as Login } from './auth.actions';
import { authReducers, AuthState, SessionState } from './auth.reducer';
import { selectAccountAirlineCode, selectUserTools } from './auth.selectors';
import { User } from './session.model';

const reducer = combineReducers(authReducers);
/**
 * Folds the actions from an undefined state, so the first one also makes the reducers supply their
 * initial values. It needs at least one action: with none the result is undefined despite the
 * cast.
 */
const after = (...actions: Action[]) =>
  actions.reduce<AuthState | undefined>(reducer, undefined) as AuthState;

/**
 * The ids of member and account differ on purpose of the profile case: the answer carries the
 * account's id 2, and the member must still have 1 afterwards.
 */
const member = { id: 1, lang: 'es' };
const account = { id: 2, firstName: 'Ana' };
const user: User = { access_token: 'token', member, account, tools: ['ticketing', 'listing'] };
const login = Api.loginSuccess({ user });
const refused = { error: { error_code: 'Refused' } };

describe('the session record', () => {
  const airline = { invitedTravelerId: 3, eligibleId: 4, airline_code: 'UA' };
  const homePhone = { country: 1, area: 30, number: 555 };
  const changedOn = new Date('2027-01-01');

  // Each row pairs an action with the fields it changes. In the profile row, area 30 and number
  // 555 are regrouped to '1|305|55', and PEN reaches the account but not the member. In the tools
  // row, listing goes, ticketing stays without a duplicate, and cobus_admin is added at the end.
  it.each<[Action, Partial<User>]>([
    [Api.updateLanguageSuccess({ language: 'ru' }), { member: { ...member, lang: 'ru' } }],
    [Api.updateCurrencySuccess({ currency: 'EUR' }), { member: { ...member, currency: 'EUR' } }],
    [Api.avatarUploadSuccess({ avatarUrl: 'a.png' }), { member: { ...member, profile_image_url: 'a.png' } }],
    [
      Api.updateLastChangePasswordDate({ newLastPasswordChangeDate: changedOn }),
      { member: { ...member, password_updated_at: changedOn } },
    ],
    [Api.updateUserFirstTimeLoginInFalse(), { first_time_login: false }],
    [
      Api.updateUserAccountInformation({
        response: { id: account.id, homePhone, country: 'PE', currency: 'PEN' },
      }),
      {
        account: { ...account, country: 'PE', currency: 'PEN', homePhone: '1|305|55' } as User['account'],
        member: { ...member, country: 'PE', homePhone: '1|305|55' } as User['member'],
      },
    ],
    [
      Api.loadUserToolsSuccess({
        tools: { cobus_admin: true, listing: false, ticketing: true, cobus: false },
      }),
      { tools: ['ticketing', 'cobus_admin'] },
    ],
    [
      Api.loadInvitedUserSuccess({ airlines: { available_airlines: [airline] } }),
      {
        invitedTravelerInfo: {
          airlinesAvailable: [airline],
          invitedTravelerSelected: { id: 3, eligibleTravelerId: 4, airlineCode: 'UA' },
        },
      },
    ],
    [
      Api.loadInvitedUserSuccess({ airlines: { available_airlines: [] } }),
      { invitedTravelerInfo: { airlinesAvailable: [], invitedTravelerSelected: {} } },
    ],
  ])('follows %o', (action, change) => {
    // `toEqual` ignores undefined properties, so the empty selection matches `{}` although the
    // reducer writes three undefined fields.
    expect(after(login, action).auth.user).toEqual({ ...user, ...change });
    // An answer that comes after the logout brings nothing back.
    expect(after(action).auth.user).toBeNull();
  });

  // The unknown action leaves `user` null, so both selectors have to give their fallbacks.
  it('is read without being there', () => {
    const state = { auth: after({ type: 'none' }) };
    expect([selectUserTools(state), selectAccountAirlineCode(state)]).toEqual([[], '']);
  });
});

describe('what pages read', () => {
  const form = { email: 'a@b.c', password: 'p', repeat_password: 'p' };
  const registered = Api.registerSuccess({ user: form });

  // The two failures differ by the access token: the registered form has none and is signed out,
  // while the logged-in user has one and stays.
  it.each<[string, Action[], Partial<SessionState>]>([
    ['a login', [login], { user, loggedIn: true }],
    ['a registration', [registered], { user: { email: 'a@b.c' } as never, loggedIn: true }],
    [
      'a registration whose login fails',
      [registered, Api.loginFailure(refused)],
      { user: { member: {} } as User, loggedIn: false },
    ],
    ['a failed login beside a session', [login, Api.loginFailure(refused)], { user, loggedIn: true }],
  ])('of the session after %s', (_case, actions, expected) => {
    expect(after(...actions).auth).toMatchObject(expected);
  });

  it('is that a registration has to be confirmed, until they have said so', () => {
    const { showConfirmation } = after(registered).registrationPage;
    expect(showConfirmation).toBe(true);
    expect(after(registered, Login.showRegistrationConfirm()).registrationPage.showConfirmation).toBe(false);
  });
});
