/*
 * Drives the login page through its DOM, with alerts, analytics, remote configuration, device and
 * captcha replaced by fakes. `open()` sets up the providers, puts configuration and airlines into
 * the store, creates the page and returns helpers that type, submit and answer. Each login action
 * is recorded, and its outcome waits until a test supplies a success or failure. The tests then
 * compare the recorded credentials, the alert calls and what the fields hold.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { AuthApiActions, LoginPageActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { AirlinesActions, AppConfigActions } from '@app/core/store/shared/shared.actions';
import { Recaptcha } from '@app/core/vendors/recaptcha';
import { answerByHand } from '@app/testing/answer-by-hand';
import { provideTestPage } from '@app/testing/provide-test-page';
import { LoginPageComponent } from './login.page';

/** Someone who solves each captcha at once. */
function patientMember(): Pick<Recaptcha, 'load'> {
  // Set by `render()`, so a `reset()` can answer through the same callback later.
  let solve: (answer: string) => void;
  // There is no `await` in here, so the answer arrives before `render()` or `reset()` returns.
  const ask = async () => solve('solved');
  return {
    load: async () => ({
      render: (_place, { callback }) => {
        solve = callback;
        void ask();
        return 0;
      },
      reset: () => void ask(),
    }),
  };
}

/**
 * By default nothing asks for a captcha at first, but the remote switch is on, so ten failed
 * attempts would.
 */
async function open({ params = {}, strict = '0', remote = 'true' } = {}) {
  // `tellFailure` gives an alert that counts as dismissed at once; otherwise the page would wait
  // forever before it moves the focus.
  const alerts = {
    showAlertOk: vi.fn(),
    tellFailure: vi.fn(async () => ({ onDidDismiss: async () => undefined })),
    showConfirm: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: ActivatedRoute, useValue: { snapshot: { params } } },
      { provide: AlertHelper, useValue: alerts },
      { provide: AnalyticsService, useValue: { logPageView: vi.fn() } },
      { provide: RemoteConfigService, useValue: { fetchAndActivate: vi.fn(), value: () => remote } },
      { provide: DeviceInfoService, useValue: { read: async () => ({ uuid: 'phone-1' }) } },
      { provide: Recaptcha, useValue: patientMember() },
    ],
  });
  // The configuration has to be in the store before the page is created, because its constructor
  // already decides about the captcha.
  const store = TestBed.inject(Store);
  store.dispatch(AppConfigActions.getAppConfigSuccess({ config: { strict_login_recaptcha: strict } }));
  store.dispatch(
    AirlinesActions.loadAirlinesSuccess({ airlines: [{ display_name: 'A & B Air' } as Airline] }),
  );
  const logins: ReturnType<typeof LoginPageActions.login>[] = [];
  TestBed.inject(Actions)
    .pipe(ofType(LoginPageActions.login))
    .subscribe((login) => logins.push(login));
  const answer = answerByHand(LoginPageActions.login);

  const fixture = TestBed.createComponent(LoginPageComponent);
  const page: HTMLElement = fixture.nativeElement;
  // Ionic's router outlet normally sends this event. The component is created without one, so the
  // test sends it by hand.
  page.dispatchEvent(new Event('ionViewWillEnter'));
  await fixture.whenStable();

  const emit = async (selector: string, event: string, value: string) => {
    const element = page.querySelector(selector) as HTMLIonInputElement;
    // The value goes on the element and into the event, so a listener finds it in either place.
    element.value = value;
    element.dispatchEvent(new CustomEvent(event, { detail: { value }, bubbles: true }));
    await fixture.whenStable();
  };
  const choose = (segment: string) => emit('ion-segment', 'ionChange', segment);
  const submit = async () => {
    page.querySelector('form')?.dispatchEvent(new Event('submit'));
    await fixture.whenStable();
  };
  const logInAsFriend = async () => {
    // The company field shows only for staff. On a second attempt the page is already on the
    // friends' segment and needs no switch.
    if (page.querySelector('orvo-company-field')) await choose('invitedUser');
    await emit(username, 'ionInput', 'rui@friends.example');
    await emit(password, 'ionInput', 'Window-7A');
    await submit();
  };
  const logInWith = async (end: Action) => {
    await logInAsFriend();
    answer(end);
    // A timer runs after the promise callbacks that are already queued, so the page gets through
    // its steps after the outcome before a test looks at it.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  return {
    store,
    alerts,
    page,
    choose,
    submit,
    logInAsFriend,
    sent: () => logins.map(({ credentials }) => credentials),
    accept: () => logInWith(AuthApiActions.loginSuccess({ user: { member: {} } as User })),
    refuse: (error: object | null) => logInWith(AuthApiActions.loginFailure({ error })),
  };
}

/**
 * `open()` uses these two constants though they stand below it: its helpers run only after the
 * whole module has been evaluated.
 */
const username = 'orvo-text-field ion-input';
const password = 'orvo-toggle-password-input ion-input';

describe('LoginPageComponent', () => {
  it('sends what friends and family type under their own airline, once', async () => {
    const { page, logInAsFriend, submit, sent } = await open();
    await logInAsFriend();
    // The first login has no answer yet, so this second submit must not send another.
    await submit();
    expect(page.querySelector('orvo-company-field')).toBeNull();
    expect(sent()).toEqual([
      {
        airline: '100',
        employee_number: 'rui@friends.example',
        password: 'Window-7A',
        remember_me: '1',
        device_uuid: 'phone-1',
      },
    ]);
  });

  it('asks for the company after a look at friends and family', async () => {
    const { page, choose, submit, sent } = await open({ params: { invited: 'true' } });
    expect(page.querySelector('orvo-company-field')).toBeNull();
    // Going back to staff empties the airline that the friends' segment had filled in, so the
    // required rule stops the submit.
    await choose('travelUser');
    await submit();
    expect(page.querySelector('.field-error')?.textContent).toContain('company');
    expect(sent()).toEqual([]);
  });

  // Nine attempts are too few and ten are enough, but only with the remote value 'true'; '1'
  // doesn't count. The strict setting asks without any attempt. A failure without a count keeps
  // the captcha, as in [10, undefined], while a lower count lifts it, as in [10, 1].
  it.each([
    { strict: '1', remote: 'false', attempts: [], recaptcha: 'solved' },
    { strict: '0', remote: 'true', attempts: [] },
    { strict: '0', remote: 'true', attempts: [9] },
    { strict: '0', remote: 'true', attempts: [10], recaptcha: 'solved' },
    { strict: '0', remote: 'true', attempts: [10, undefined], recaptcha: 'solved' },
    { strict: '0', remote: 'true', attempts: [10, 1] },
    { strict: '0', remote: 'false', attempts: [10] },
    { strict: '0', remote: '1', attempts: [10] },
  ])('captcha $recaptcha: attempts $attempts, strict $strict, remote $remote', async (row) => {
    const { refuse, logInAsFriend, sent } = await open(row);
    for (const login_attempts of row.attempts) await refuse({ login_attempts });
    await logInAsFriend();
    // Each refusal took one login, and the last login stays unanswered: with [10, 1] that makes
    // three.
    expect(sent()).toHaveLength(row.attempts.length + 1);
    expect(sent().at(-1)).toHaveProperty('password', 'Window-7A');
    expect((sent().at(-1) as { recaptcha?: string }).recaptcha).toBe(row.recaptcha);
  });

  it('asks for the captcha that the API wants, though the configuration came late', async () => {
    const { store, refuse, logInAsFriend, sent } = await open();
    // The page exists by now and has decided without this setting, so its first login still goes
    // out without a captcha.
    store.dispatch(AppConfigActions.getAppConfigSuccess({ config: { strict_login_recaptcha: '1' } }));
    // A count of 0 is far below the limit, but it makes the page apply its rule again, this time
    // with the strict setting in the store.
    await refuse({ login_attempts: 0 });
    await logInAsFriend();
    expect(sent()).toEqual([
      expect.not.objectContaining({ recaptcha: 'solved' }),
      expect.objectContaining({ recaptcha: 'solved' }),
    ]);
  });

  // The single sign-on case has its reason one level deeper, inside `error`. Null stands for a
  // failure that says nothing, for which the alert gets no message.
  it.each([
    ['a refusal', { error_description: 'Invalid login credentials.' }, 'Invalid login credentials.'],
    ['a failed single sign-on', { status: 422, error: { error_description: 'Too old.' } }, 'Too old.'],
    ['a lost network', { internet_error: 'No network.' }, 'No network.'],
    ['an answer without words', null, undefined],
  ])('tells of %s, keeps the name and empties the password', async (_case, error, message) => {
    const { page, alerts, refuse } = await open();
    await refuse(error);
    expect(alerts.tellFailure).toHaveBeenCalledExactlyOnceWith(message, { buttons: ['Try Again'] });
    expect(page.querySelector<HTMLIonInputElement>(username)?.value).toBe('rui@friends.example');
    expect(page.querySelector<HTMLIonInputElement>(password)?.value).toBe('');
  });

  it('leaves no password behind, wherever the login leads', async () => {
    const { page, accept } = await open();
    // No navigation follows here, so the emptied field is the work of the page itself.
    await accept();
    expect(page.querySelector<HTMLIonInputElement>(password)?.value).toBe('');
  });

  it('offers to reactivate a paused account', async () => {
    const { alerts, refuse } = await open();
    // This code leads to a question instead of the usual failure alert, although a description
    // came with it.
    await refuse({ error_code: 'MembershipRenewalRequired', error_description: 'Paused.' });
    expect(alerts.showConfirm).toHaveBeenCalledOnce();
    expect(alerts.tellFailure).not.toHaveBeenCalled();
  });

  // Only 'A & B Air' is in the store. Its ampersand has to arrive escaped, because the alert text
  // is HTML; 'Call us' matches no airline and brings no alert.
  it.each([
    ['an airline that the app knows', 'A & B Air', ['A &amp; B Air']],
    ['no other words of a link', 'Call us', []],
  ])('welcomes %s as a partner', async (_case, airline, names) => {
    const { alerts } = await open({ params: { showPartnerMessage: 'true', airline } });
    expect(alerts.showAlertOk.mock.calls.map(([text]) => text)).toEqual(
      names.map((name) => expect.stringContaining(name)),
    );
  });

  it.each([
    [{ result: '<b>Done' }, [['Done', 'success']]],
    [{}, []],
  ])(
    'confirms the address that a mailed link is for, and tells the answer %j as %j',
    async (answer, told) => {
      // The slash in '7/8' must reach the API as %2F, or it would split the path into two
      // segments.
      const { alerts } = await open({ params: { confirmMemberId: '7/8', token: 'secret' } });
      const request = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
        url.endsWith('/api/v1/confirm_emails/7%2F8.json'),
      );
      expect(request.request.params.get('token')).toBe('secret');
      request.flush(answer);
      // The answer passes through promises before the alert is called, so the check waits for a
      // timer.
      await new Promise((resolve) => setTimeout(resolve));
      expect(alerts.showAlertOk.mock.calls).toEqual(told);
    },
  );
});
