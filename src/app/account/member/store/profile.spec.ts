import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, provideEffects } from '@ngrx/effects';
import { Action, combineReducers, provideStore, Store } from '@ngrx/store';
import { EligibleTravelersResponse } from '@app/account/member/eligible-traveler.model';
import { MemberInterest } from '@app/account/member/profile.model';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import {
  ChangePasswordActions,
  EligibleTravelerActions,
  MemberInterestsActions,
  ProfileUserActions,
  UnlinkEmailActions,
} from './profile.actions';
import { profileReducers, ProfileState } from './profile.reducer';
import { provideProfile } from './provide-profile';

describe('the profile state', () => {
  const reducer = combineReducers(profileReducers);
  const after = (...actions: Action[]) => actions.reduce<ProfileState | undefined>(reducer, undefined)!;
  const initial = after({ type: 'init' });
  const refused = { error: { error_code: 'Refused' } };

  it('tells how an update ended until a screen has taken note', () => {
    const { updateUser, updateUserSucess, updateUserFailure } = ProfileUserActions;
    const update = updateUser({ params: {} });
    expect(after(updateUserSucess()).profile).toEqual({ error: null, pending: false, success: true });
    expect(after(updateUserSucess(), update).profile).toEqual({ error: null, pending: true, success: false });
    const failed = [update, updateUserFailure(refused)];
    expect(after(...failed).profile).toEqual({ ...refused, pending: false, success: false });
    expect(after(...failed, ProfileUserActions.clearUpdateUserErrors()).profile.error).toBeNull();
    expect(after(updateUserSucess(), ProfileUserActions.clearUpdateUserSuccess()).profile.success).toBeNull();
  });

  it('forgets an earlier message with each change of the password', () => {
    const form = { previousPassword: '', newPassword: '', confirmedPassword: '', confirmLogout: false };
    const change = ChangePasswordActions.changePassword({ form });
    const changed = ChangePasswordActions.changePasswordSuccess({ successMessage: 'done' });
    const failed = ChangePasswordActions.changePasswordFailure({ error: 'Too short' });
    expect(after(changed, change).changePassword).toEqual({
      error: null,
      pending: true,
      successMessage: null,
    });
    expect(after(changed, change, failed).changePassword).toEqual({
      error: 'Too short',
      pending: false,
      successMessage: null,
    });
    expect(after(failed, ChangePasswordActions.clearChangePassword())).toEqual(initial);
  });

  it('empties the list of travelers while it reloads, not while one is added', () => {
    const response = { travelers: [{ firstName: 'Ana' }] } as EligibleTravelersResponse;
    const held = EligibleTravelerActions.eligibleTravelersResponse({ response });
    const reload = EligibleTravelerActions.eligibleTravelers();
    const invited = EligibleTravelerActions.giveAccessEligibleTravelerSuccess({ successMessage: 'invited' });
    const add = EligibleTravelerActions.createEligibleTraveler({ traveler: response.travelers[0] });
    const none = initial.eligibleTravelers;

    expect(after(held, reload).eligibleTravelers).toEqual({ ...none, pending: true });
    expect(after(held, add).eligibleTravelers).toEqual({ ...none, pending: true, response });
    expect(after(held, reload, invited).eligibleTravelers).toEqual({ ...none, successMessage: 'invited' });
    expect(after(held, reload, invited, held).eligibleTravelers).toEqual({ ...none, response });
    const failed = EligibleTravelerActions.eligibleTravelersFailure({ error: refused });
    expect(after(held, failed).eligibleTravelers).toEqual({ ...none, error: refused });
  });

  it('follows the change of one interest apart from the list', () => {
    const interests = [{ id: 'news', subscribed: true } as MemberInterest];
    const held = MemberInterestsActions.getMemberInterestsSuccess({ response: interests });
    const change = MemberInterestsActions.setMemberStatus({ interests: { name: 'news', subscribed: false } });
    const changed = MemberInterestsActions.setMemberStatusSuccess({ response: { interests: [] } });
    const failed = MemberInterestsActions.setMemberStatusFailure(refused);
    const state = { ...initial.memberInterests, interests };

    expect(after(held, change).memberInterests).toEqual({ ...state, addPending: true });
    expect(after(held, change, failed).memberInterests).toEqual({ ...state, addError: refused.error });
    expect(after(held, change, failed, changed).memberInterests).toEqual({
      ...state,
      interests: [],
      addSuccess: true,
    });
  });
});

describe('an action on the profile', () => {
  let store: Store;
  let backend: HttpTestingController;
  let actions: Action[];

  const send = (action: Action, request: string) => {
    const [method, path] = request.split(' ');
    store.dispatch(action);
    actions = [];
    return backend.expectOne({ method, url: environment.apiUrl + path });
  };
  const refusal = { error_description: 'Refused' };
  const refuse = { status: 422, statusText: 'Refused' };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideStore(), provideEffects(), provideProfile(), provideHttpClientTesting()],
    });
    store = TestBed.inject(Store);
    backend = TestBed.inject(HttpTestingController);
    TestBed.inject(Actions).subscribe((action) => actions?.push(action));
  });

  it('updates the session record before it reports success', () => {
    const params = { image: 'https://a.test/a.png' };
    const update = ProfileUserActions.updateUser({ params });
    send(update, 'PUT /profile.json').flush(null);
    expect(actions).toEqual([
      AuthApiActions.updateUserAccountInformation({ response: params }),
      ProfileUserActions.updateUserSucess(),
    ]);
    send(update, 'PUT /profile.json').flush(refusal, refuse);
    expect(actions).toMatchObject([{ type: ProfileUserActions.updateUserFailure.type, error: refusal }]);
  });

  it('reads the profile into the session record', () => {
    const load = ProfileUserActions.getUser();
    send(load, 'GET /api/v1/profile.json').flush({ employee: { city: 'Lima' } });
    expect(actions).toEqual([
      AuthApiActions.updateUserAccountInformation({ response: { city: 'Lima' } }),
      ProfileUserActions.getUserSucess(),
    ]);
    send(load, 'GET /api/v1/profile.json').flush({});
    expect(actions).toMatchObject([{ type: ProfileUserActions.getUserFailure.type }]);
  });

  it('dates a new password, or passes on why it was refused', () => {
    const form = { previousPassword: 'a', newPassword: 'b', confirmedPassword: 'b', confirmLogout: false };
    const change = ChangePasswordActions.changePassword({ form });
    send(change, 'PUT /api/v1/members/change_password.json').flush(null);
    expect(actions).toEqual([
      AuthApiActions.updateUserAccountInformation({
        response: { password_updated_at: expect.stringMatching(/^\d{4}-.+T.+Z$/) },
      }),
      ChangePasswordActions.changePasswordSuccess({ successMessage: 'change_password.updated' }),
    ]);
    send(change, 'PUT /api/v1/members/change_password.json').flush(refusal, refuse);
    expect(actions).toEqual([ChangePasswordActions.changePasswordFailure({ error: 'Refused' })]);
    send(change, 'PUT /api/v1/members/change_password.json').error(new ProgressEvent('error'));
    expect(actions).toEqual([ChangePasswordActions.changePasswordFailure({ error: undefined })]);
  });

  it('frees an e-mail address in two steps', () => {
    const memberEmail = 'a@b.c';
    const request = UnlinkEmailActions.unlinkEmailRequest({ memberEmail, redirectTo: '/profile' });
    const asked = send(request, 'POST /api/v1/unlink_email/request');
    expect(asked.request.body).toEqual({ member_email: memberEmail, redirect_to: '/profile' });
    asked.flush({ success: true });
    expect(actions).toEqual([UnlinkEmailActions.unlinkEmailRequestSuccess({ response: { success: true } })]);

    const verify = UnlinkEmailActions.unlinkEmailVerify({ memberEmail, verificationCode: '123' });
    const checked = send(verify, 'POST /api/v1/unlink_email/verify');
    expect(checked.request.body).toEqual({ member_email: memberEmail, verification_code: '123' });
    checked.flush(refusal, refuse);
    expect(actions).toMatchObject([
      { type: UnlinkEmailActions.unlinkEmailVerifyFailure.type, error: { status: 422, error: refusal } },
    ]);
  });
});
