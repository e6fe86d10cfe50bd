import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, provideEffects } from '@ngrx/effects';
import { Action, provideStore, Store } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { ChangePasswordActions, ProfileUserActions, UnlinkEmailActions } from './profile.actions';
import { provideProfile } from './provide-profile';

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

  it('asks what holds where nobody knows whether it was changed', () => {
    const update = ProfileUserActions.updateUser({ params: { city: 'Lima' } });
    send(update, 'PUT /profile.json').flush(null, { status: 504, statusText: 'Gone' });
    backend.expectOne(`${environment.apiUrl}/api/v1/profile.json`);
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

  it('takes no answer from before a change', () => {
    const old = send(ProfileUserActions.getUser(), 'GET /api/v1/profile.json');
    send(ProfileUserActions.updateUser({ params: { city: 'Lima' } }), 'PUT /profile.json').flush(null);
    expect(old.cancelled).toBe(true);
    backend.expectOne(`${environment.apiUrl}/api/v1/profile.json`).flush({ employee: { city: 'Lima' } });
    expect(actions.at(-1)).toEqual(ProfileUserActions.getUserSucess());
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
