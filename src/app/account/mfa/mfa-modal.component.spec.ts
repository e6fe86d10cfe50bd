/*
 * Runs the dialogue with the MFA and profile effects behind it, so a test answers HTTP requests
 * and then checks what the member sees, what is dismissed and what is dispatched. `open` creates
 * the component, `typePhone` and `enterCode` act as the member, and `answer` plays the server for
 * one request and waits until the dialogue has reacted. Stubs for the dialogue, the alerts and the
 * loading overlay record what reaches them. The helpers that touch the page need `open` first,
 * because it sets the `fixture` they share.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { ProfileEffects } from '@app/account/member/store/profile.effects';
import { AlertHelper } from '@app/core/services/alert.helper';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import * as MfaActions from '@app/core/store/shared/mfa/mfa.actions';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';
import { AirlinesActions } from '@app/core/store/shared/shared.actions';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { EnrollComponent } from './enroll.component';
import { MfaModalComponent } from './mfa-modal.component';
import { MfaEffects } from './mfa.effects';
import { VerifyCodeFormComponent } from './verify-code-form.component';

/**
 * With these defaults a profile update asks for an email code as soon as it opens: the member is
 * enrolled, '||' holds no phone number, and no airline blocks the address.
 */
const member = (account: Partial<User['account']> = {}): User => ({
  member: { id: 1 },
  account: { personalEmail: 'ana@post.example', airlineCode: 'NV', homePhone: '||', mfaEmail: 1, ...account },
});

/**
 * The keys are what `answer` takes. The values follow `environment.apiUrl`.
 */
const paths = {
  email: '/api/v1/mms_mfa_email/send_verification_code',
  sms: '/api/v1/mms_sms/send_verification_code',
  check: '/api/v1/mms_mfa/verify_code',
  enroll: '/api/v1/mms_mfa/enroll',
  profile: '/profile.json',
};

describe('MfaModalComponent', () => {
  let store: Store;
  let backend: HttpTestingController;
  let fixture: ComponentFixture<MfaModalComponent>;
  let actions: Action[];
  // Goes up with every overlay presented and down with every one dismissed, so 0 after an ending
  // means that none was left open.
  let overlays: number;
  const dismiss = vi.fn();
  const tellFailure = vi.fn();
  const createAlert = vi.fn();

  beforeEach(() => {
    overlays = 0;
    // The mocks are created once for all tests, so calls from one test would count in the next
    // without the resets.
    dismiss.mockReset();
    tellFailure.mockReset();
    createAlert.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(MfaEffects, ProfileEffects),
        provideTestDialogue(dismiss),
        { provide: AlertHelper, useValue: { tellFailure, present: createAlert } },
        {
          provide: LoadingHelper,
          useValue: { present: async () => overlays++, dismiss: async () => overlays-- },
        },
      ],
    });
    store = TestBed.inject(Store);
    backend = TestBed.inject(HttpTestingController);
    actions = [];
    // `Actions` replays nothing, so the recording has to start before a test dispatches or opens
    // the dialogue.
    TestBed.inject(Actions).subscribe((action) => actions.push(action));
  });

  /** The overlay goes a few turns after the answer, and only then comes the rest. */
  async function settle() {
    // A timer fires only after the promise callbacks already queued, which lets the awaits between
    // the HTTP answer and the dialogue's reaction run first.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  }

  // The inputs are set before the first rendering because `ngOnInit` chooses the view from
  // `action` and may send an email code right away.
  async function open(action: MfaAction, user = member(), fromLogin = false) {
    fixture = TestBed.createComponent(MfaModalComponent);
    fixture.componentRef.setInput('user', user);
    fixture.componentRef.setInput('action', action);
    fixture.componentRef.setInput('fromLogin', fromLogin);
    await fixture.whenStable();
  }

  // Looks for the class, not the tag. When that component is not on the page the query gives null
  // and the access throws, so a call also proves that the view is shown.
  const child = <T>(type: new () => T): T =>
    fixture.debugElement.query(({ componentInstance }) => componentInstance instanceof type)
      .componentInstance;
  const isLoggedOut = () => actions.some(({ type }) => type === AuthApiActions.logout.type);
  const codeForm = () => child(VerifyCodeFormComponent);
  // Empty while the dialogue still offers the choice of methods, since neither form is rendered
  // then.
  const views = () => fixture.debugElement.queryAll(({ name }) => /^(enroll|verify-code-form)$/.test(name));

  // `expectOne` fails when the request is missing or was sent twice. The status text is needed
  // because `flush` refuses a status other than 200 without one. The returned body lets a test
  // check what was sent in the same step.
  async function answer(path: keyof typeof paths, body: object, status = 200) {
    const request = backend.expectOne(environment.apiUrl + paths[path]);
    request.flush(body, { status, statusText: 'any' });
    await settle();
    return request.request.body;
  }

  // Takes the stored form, country, area and number split by bars, as in '1|213|3734253'.
  async function typePhone(phone: string) {
    child(EnrollComponent)['phone'].setValue(phone);
    fixture.nativeElement.querySelector('form').dispatchEvent(new Event('submit', { cancelable: true }));
    await fixture.whenStable();
  }

  async function enterCode() {
    // The dialogue joins the values in key order, so this arrives at the API as '012345'.
    codeForm().formSubmitted.emit({ 0: '0', 1: '1', 2: '2', 3: '3', 4: '4', 5: '5' });
    await settle();
  }

  it('enrols once the API has the phone number that was typed', async () => {
    await open(MfaAction.MFA_ENROLLMENT, member({ mfaEmail: 0 }));
    await typePhone('1|213|3734253');
    expect(await answer('email', {})).toEqual({ memberEmail: 'ana@post.example', action: 'mfa_enrollment' });
    await enterCode();
    expect(await answer('check', {})).toEqual({
      verificationCode: '012345',
      medium: 'email',
      action: 'mfa_enrollment',
    });
    // The code was right but the profile refuses the phone number, so enrolling must stop here
    // with an alert.
    await answer('profile', { error: 'Not now.' }, 422);
    expect(tellFailure).toHaveBeenCalledExactlyOnceWith('Not now.', { buttons: ['OK'] });
    // Nothing is outstanding, which proves that no enrol request followed the refused phone
    // number.
    backend.verify();

    // Goes straight to the profile: the dialogue remembers that a code was accepted and does not
    // check this one.
    await enterCode();
    const homePhone = { country: '1', area: '213', number: '3734253', country_alpha: 'US' };
    expect(await answer('profile', {})).toEqual({ homePhone });
    // A saved phone number alone must not close the dialogue; the enrol request is still open.
    expect(dismiss).not.toHaveBeenCalled();
    expect(await answer('enroll', {})).toEqual({ medium: 'email', mfaEmail: 1 });
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ success: true });
  });

  it('asks an enrolled member for a phone number before it sends a code', async () => {
    // This member already has `mfaEmail: 1`. The enrolment form shows all the same, since the view
    // depends on the action alone.
    await open(MfaAction.MFA_ENROLLMENT);
    await typePhone('||');
    expect(fixture.nativeElement.querySelector('[role=alert]')).not.toBeNull();
    backend.verify();
    await typePhone('44|20|79460958');
    await answer('email', {});
  });

  // The HTTP status is 422 throughout, so the body has to make the difference. Without a `message`
  // the failure goes to an alert; then 0 remaining attempts locks the member out, `statusCode` 400
  // means expired, and the rest counts as a wrong code. The expected texts are translation keys,
  // with the remaining 2 between them for the wrong code.
  it.each([
    {
      failure: 'a wrong code',
      body: { message: 'CODE_NOT_VALID', remaining_attempts: 2 },
      error: 'mfa.verification_error_invalid_code 2 mfa.verification_error_more_attempts',
    },
    {
      failure: 'an expired code',
      body: { message: 'CODE_EXPIRED', remaining_attempts: 2, statusCode: 400 },
      error: 'errors.CODE_EXPIRED',
    },
    { failure: 'a locked account', body: { message: 'any', remaining_attempts: 0 }, locked: true },
    { failure: 'a broken server', body: {}, reasons: [undefined] },
    { failure: 'a lost network', body: { internet_error: 'No network' }, reasons: ['No network'] },
  ])('tells $failure from the others', async ({ body, error = '', locked = false, reasons = [] }) => {
    await open(MfaAction.MFA_PROFILE_UPDATE);
    await answer('email', {});
    await enterCode();
    expect(overlays).toBe(1);
    await answer('check', body, 422);

    expect(overlays).toBe(0);
    expect(dismiss).not.toHaveBeenCalled();
    expect(codeForm().errorMessage()).toBe(error);
    // `[undefined]` demands one alert without a reason, while `[]` demands no alert at all.
    expect(tellFailure.mock.calls.map(([reason]) => reason)).toEqual(reasons);
    expect(createAlert).toHaveBeenCalledTimes(locked ? 1 : 0);
    expect(isLoggedOut()).toBe(locked);
  });

  it('needs no second code when enrolling fails after the right one', async () => {
    await open(MfaAction.MFA_ENROLLMENT, member({ mfaEmail: 0 }));
    // Without a typed phone number the profile request is skipped, so enrolling follows the code
    // check directly.
    child(EnrollComponent).codeSent.emit(undefined);
    await answer('email', {});
    await enterCode();
    await answer('check', {});
    await answer('enroll', {}, 500);
    expect({ overlays, alerts: tellFailure.mock.calls.length }).toEqual({ overlays: 0, alerts: 1 });
    await enterCode();
    await answer('enroll', {});
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ success: true });
  });

  it('lets the member try again when no code was sent', async () => {
    await open(MfaAction.MFA_PROFILE_UPDATE);
    await answer('email', {}, 500);
    expect({ overlays, alerts: tellFailure.mock.calls.length }).toEqual({ overlays: 0, alerts: 1 });
    // Only a code that was sent moves the dialogue on, so the choice is still there. It has one
    // button because the member has no phone number.
    expect(fixture.nativeElement.querySelectorAll('.methods ion-button')).toHaveLength(1);
  });

  it('ends its overlay when the session ends meanwhile', async () => {
    await open(MfaAction.MFA_PROFILE_UPDATE);
    // The email request is still unanswered here. The logout ends the wait without an ending, so
    // nothing is reported as a failure.
    store.dispatch(AuthApiActions.logout());
    await settle();
    expect({ overlays, alerts: tellFailure.mock.calls.length }).toEqual({ overlays: 0, alerts: 0 });
  });

  it('takes nothing from before for an answer', async () => {
    store.dispatch(MfaActions.sendCodeSuccess({ params: {} }));
    store.dispatch(MfaActions.verifyCodeSuccess({ action: MfaAction.MFA_PROFILE_UPDATE }));
    store.dispatch(MfaActions.enrollSuccess());
    // The phone number keeps the dialogue from sending an email by itself, so it has no request of
    // its own and any reaction would come from the three earlier actions.
    await open(MfaAction.MFA_PROFILE_UPDATE, member({ homePhone: '1|213|3734253' }));
    expect(dismiss).not.toHaveBeenCalled();
    expect(views()).toEqual([]);
  });

  describe('after several codes', () => {
    // Only `Date` is faked, because `settle` waits for a real `setTimeout`.
    beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 5, 12) }));

    // The third code is dated, and 29 minutes later the wait of 30 still holds, while after 31 it
    // is over. At -60 the date lies in the future and does not count. After four codes no date
    // applies: the comparison with NaN is false, and the limit is lifted.
    it.each([
      { codes: 3, minutes: 29, stopped: true },
      { codes: 3, minutes: 31, stopped: false },
      // The clock was wrong, and has been set back.
      { codes: 3, minutes: -60, stopped: false },
      // Only enrolling gets that far, and the limit is none of its own.
      { codes: 4, minutes: 0, stopped: false },
    ])('sends none for half an hour ($codes, $minutes minutes)', async ({ codes, minutes, stopped }) => {
      for (let sent = 0; sent < codes; sent++) store.dispatch(MfaActions.sendCodeSuccess({ params: {} }));
      // Moved after the codes were counted, so that the third one lies `minutes` back when the
      // dialogue opens.
      vi.setSystemTime(Date.now() + minutes * 60_000);
      await open(MfaAction.MFA_PROFILE_UPDATE);
      // A stopped member must cause no email request. Otherwise `answer` takes that request, and
      // SMS is the one that must be absent.
      backend.expectNone(environment.apiUrl + (stopped ? paths.email : paths.sms));
      if (!stopped) await answer('email', {});
      expect(codeForm().isMaxAttempts()).toBe(stopped);
    });
  });

  it.each([
    { blocked: false, phone: '1|213|3734253', methods: ['mfa.email', 'mfa.text'] },
    { blocked: true, phone: '1|213|3734253', methods: ['mfa.text'] },
    { blocked: false, phone: '1|213|1', methods: ['mfa.email'] },
    { blocked: true, phone: '1|213|1', methods: [] },
  ])('offers what can reach the member (blocked: $blocked, $phone)', async ({ blocked, phone, methods }) => {
    // The code is in lower case while the member's is 'NV', so the lookup must ignore case for the
    // domain to be blocked.
    const airline = { code: 'nv', blocked_domains: blocked ? ['post.example'] : [] } as unknown as Airline;
    store.dispatch(AirlinesActions.loadAirlinesSuccess({ airlines: [airline] }));
    await open(MfaAction.MFA_PROFILE_UPDATE, member({ homePhone: phone }));
    const buttons = [...fixture.nativeElement.querySelectorAll('.methods ion-button')] as HTMLElement[];
    expect(buttons.map(({ textContent }) => textContent?.trim())).toEqual(methods);
  });

  it.each([
    { fromLogin: true, ended: true },
    { fromLogin: false, ended: false },
  ])(
    'ends the session when closed after a login alone (fromLogin: $fromLogin)',
    async ({ fromLogin, ended }) => {
      await open(MfaAction.MFA_ENROLLMENT, member({ mfaEmail: 0 }), fromLogin);
      fixture.nativeElement.querySelector('ion-buttons ion-button').click();
      expect(isLoggedOut()).toBe(ended);
      // Closing hands over no data, which tells the opener apart from `{ success: true }`.
      expect(dismiss).toHaveBeenCalledExactlyOnceWith(undefined);
    },
  );
});
