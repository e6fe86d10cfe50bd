import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { MfaDialogue } from '@app/account/mfa/mfa-dialogue.service';
import { MfaHelper } from '@app/account/mfa/mfa.helper';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { ChangePasswordComponent } from './change-password.component';

const user: User = {
  access_token: 'token',
  member: { id: 1 },
  account: { airlineCode: 'NV', employeeNumber: '1009', organizationId: 101 },
};
const form = {
  previousPassword: 'Window-7A',
  newPassword: 'Aisle-12C',
  confirmedPassword: 'Aisle-12C',
  confirmLogout: false,
};
const changePath = '/api/v1/members/change_password.json';
const linkPath = '/api/v1/members/reset_password.json';
const refused = { status: 422, statusText: 'refused' };

describe('ChangePasswordComponent', () => {
  const alerts = {
    tellFailure: vi.fn(),
    showAlertOk: vi.fn(async () => ({ onDidDismiss: async () => undefined })),
    presentToast: vi.fn(),
  };
  const mfaHelper = { showMfaRequiredError: vi.fn() };
  const verify = vi.fn();
  /** What each dialogue that has closed gave back. */
  let closed: unknown[];
  let actions: Action[];
  let store: Store;
  let modal: ChangePasswordComponent;
  let backend: HttpTestingController;

  async function open(inputs: object = {}, isVerified = true) {
    vi.clearAllMocks();
    verify.mockResolvedValue(isVerified);
    closed = [];
    actions = [];
    const dismiss = async (data?: unknown) => closed.push(data);
    // Two dialogues are open.
    const dismissTop = async () => closed.length < 2 && !!(await dismiss());
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: AlertHelper, useValue: alerts },
        { provide: MfaDialogue, useValue: { open: verify } },
        { provide: MfaHelper, useValue: mfaHelper },
        provideTestDialogue(dismiss),
        { provide: DialogueService, useValue: { dismiss: dismissTop } },
      ],
    });
    store = TestBed.inject(Store);
    store.dispatch(AuthApiActions.loginSuccess({ user, thirdPartyParams: null }));
    TestBed.inject(Actions).subscribe((action) => actions.push(action));
    backend = TestBed.inject(HttpTestingController);

    const fixture = TestBed.createComponent(ChangePasswordComponent);
    setInputs(fixture, { user, ...inputs });
    await fixture.whenStable();
    modal = fixture.componentInstance;
  }

  const settled = () => new Promise((resolve) => setTimeout(resolve));

  async function submit(confirmLogout = false) {
    modal['changePasswordForm'].setValue({ ...form, confirmLogout });
    void modal['submit']();
    await settled();
  }

  async function answer(path: string, body: object | null, options?: object) {
    const asked = backend.expectOne(environment.apiUrl + path);
    asked.flush(body, options);
    await settled();
    return asked.request.body;
  }

  it.each([
    ['stays logged in', false],
    ['is logged out everywhere', true],
  ])('closes after the change, and the member %s', async (_case, confirmLogout) => {
    await open({ requestMFA: true });
    await submit(confirmLogout);
    expect(await answer(changePath, null)).toMatchObject({
      previous_password: 'Window-7A',
      confirm_logout: confirmLogout,
    });
    expect(closed).toEqual([confirmLogout]);
    expect(actions).toMatchObject([
      { response: { password_updated_at: expect.stringMatching(/^\d{4}-.+T.+Z$/) } },
      ...(confirmLogout ? [AuthApiActions.logout()] : []),
    ]);
  });

  it('sends nothing when 2-Step Security was not passed', async () => {
    await open({ requestMFA: true }, false);
    await submit();
    backend.verify();
    expect(mfaHelper.showMfaRequiredError).toHaveBeenCalledOnce();
  });

  it.each([
    ['The current password is not right.', { error_description: 'The current password is not right.' }],
    [undefined, null],
  ])('stays open with what was typed when the change fails with "%s"', async (reason, body) => {
    await open({ requestMFA: true });
    await submit();
    await answer(changePath, body, refused);
    expect(alerts.tellFailure).toHaveBeenCalledExactlyOnceWith(reason, { buttons: ['OK'] });
    expect(closed).toEqual([]);
    expect(modal['changePasswordForm'].value).toEqual(form);

    // The next try needs no second code.
    await submit();
    await answer(changePath, null);
    expect(closed).toEqual([false]);
    expect(verify).toHaveBeenCalledOnce();
  });

  it.each([
    ['itself, and says so, while it keeps the member out', true, [null]],
    ['every dialogue otherwise', false, [undefined, undefined]],
  ])('closes once a link has been mailed: %s', async (_case, passwordExpired, data) => {
    await open({ passwordExpired });
    void modal['getLink']();
    await settled();
    expect(await answer(linkPath, {})).toEqual({
      organization_id: 101,
      employee_number: '1009',
      airline_code: 'NV',
      new_reset_link: true,
    });
    expect(closed).toEqual(data);
  });
});
